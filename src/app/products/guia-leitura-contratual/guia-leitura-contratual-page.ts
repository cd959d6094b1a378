import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { environment } from '#core/config/environment';
import { consulta } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { GuiaLeituraContratual } from '../../lines/health/saude-seguradora';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';

/** The PDF that explains the contract: to be opened, or sent by e-mail. */
@Component({
  selector: 'produtos-guia-leitura-contratual',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, IonFooter, VazioComponent],
  templateUrl: './guia-leitura-contratual-page.html',
})
export class GuiaLeituraContratualPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  private readonly tema = environment.theme === 'dezeviz' ? '-dezeviz' : '';

  protected readonly imagem = `assets/img/produtos/documento-download${this.tema}.svg`;
  protected readonly guiaLeituraContratual = consulta(() =>
    this.saudeSeguradoraService.getGuiaLeituraContratual(),
  );

  protected baixar({ url, tipo }: GuiaLeituraContratual): Promise<void> {
    return this.archiveService.downloadOpenPdf(url, tipo);
  }

  protected readonly enviarPorEmail = umaVez(async ({ url }: GuiaLeituraContratual) => {
    // eslint-disable-next-line no-restricted-syntax -- Of an e-mail the member hears wherever they are.
    const description = await dadosOuNada(
      this.saudeSeguradoraService.enviarGLCDezevizPorEmail(url),
    );
    if (!description) {
      await this.modalService.showModalError(
        'Não foi possível confirmar o envio. Confira o seu e-\u2060mail antes de tentar de novo.',
      );
      return;
    }
    await this.modalService.presentModal({
      title: 'Enviado com sucesso!',
      imagerUrl: `assets/img/produtos/relatorio/email-success${this.tema}.svg`,
      imageClasses: ['mt-32'],
      description,
      actions: [{ label: 'Concluir', type: 'dismiss' }],
    });
  });
}
