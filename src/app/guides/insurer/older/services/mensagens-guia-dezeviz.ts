import { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';

const ERROR_500_PADRAO =
  'Por favor, tente novamente e, se o erro<br/> persistir, tente mais tarde.';

/** The older guide's windows. Their texts are HTML. */
@Service()
export class MensagensGuiaDezeviz {
  private readonly modalService = inject(ModalService);

  /** Resolves when the member has closed the window. */
  async exibirMensagemPopup(title: string, description: string): Promise<void> {
    const modal = await this.modalService.presentModal({
      title,
      description,
      actions: [{ label: 'Ok. Entendi.', type: 'dismiss' }],
    });
    await modal.onDidDismiss();
  }

  /**
   * Shows a refusal in the back end's own words, and any other failure in ours. `nota` is added to the text, to
   * say what has happened besides.
   */
  async exibirFalha(erro: unknown, nota = ''): Promise<void> {
    const corpo = (erro instanceof HttpErrorResponse ? erro.error : null) as {
      StatusCode?: number;
      Message?: string;
    } | null;
    if (corpo?.StatusCode === 400 && corpo.Message) {
      void this.exibirMensagemPopup('Atenção', corpo.Message + nota);
      return;
    }
    await this.modalService.presentModal({
      title: 'Algo deu errado',
      imagerUrl: 'assets/img/exclamacao-circle-dezeviz.svg',
      description: ERROR_500_PADRAO + nota,
    });
  }
}
