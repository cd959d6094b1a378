import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ClipboardService } from '#core/device/clipboard-service';
import type { PropsDoModal } from '#core/overlays/conteudo-modal';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';

/**
 * Shows the protocol number of a request that was sent. Closes with `concluir`, which tells whether the member
 * is done.
 */
@Component({
  selector: 'protocolo-gerado-modal',
  imports: [NumeroCartaoPipe],
  templateUrl: './protocolo-gerado-modal-component.html',
  styleUrls: [
    '../../display/cards/protocolo/protocolo-component.scss',
    './protocolo-gerado-modal-component.scss',
  ],
})
export class ProtocoloGeradoModalComponent {
  private readonly janela = inject(IonModalToken);
  private readonly clipboard = inject(ClipboardService);
  private readonly toast = inject(ToastDezevizService);

  readonly props = input.required<PropsDoModal['protocolo_gerado']>();

  protected async copiar(): Promise<void> {
    try {
      await this.clipboard.copy(this.props().protocolo);
      this.toast.showToastRef({ title: 'Copiado com sucesso!', color: 'success' });
    } catch {
      this.toast.showToastRef({ title: 'Não foi possível copiar', color: 'danger' });
    }
  }

  protected fechar(concluir: boolean): void {
    void this.janela.dismiss({ concluir });
  }
}
