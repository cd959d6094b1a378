/*
 * Loads the guide and gives the page two actions on it. Both take the loaded guide as an argument,
 * so they need no state of their own: one opens its `url` with its `tipo`, the other has the back
 * end send that `url` by e-mail. The sending runs through `envio`, and a modal confirms it at the
 * end.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ArchiveService } from '#core/cms/archive-service';
import { consulta } from '#core/http/consulta';
import { aceitarComAviso } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { ModalService } from '#core/overlays/modal-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { GuiaLeituraContratual } from '../../lines/health/saude-seguradora';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';

/** The PDF that explains the contract: to be opened, or sent by e-mail. */
@Component({
  selector: 'produtos-guia-leitura-contratual',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './guia-leitura-contratual-page.html',
})
export class GuiaLeituraContratualPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  protected readonly imagem = imagemDoTema('produtos/documento-download');
  protected readonly guiaLeituraContratual = consulta(() =>
    this.saudeSeguradoraService.getGuiaLeituraContratual(),
  );

  protected readonly envio = new EnvioUnico(
    'Confira o seu e-\u2060mail',
    'Não foi possível enviar o guia. Tente novamente em instantes.',
  );

  protected baixar({ url, tipo }: GuiaLeituraContratual): Promise<void> {
    return this.archiveService.downloadOpenPdf(url, tipo);
  }

  /**
   * Waits for `envio` first and opens the modal after it, so the confirmation can't come before
   * the answer.
   */
  protected async enviarPorEmail({ url }: GuiaLeituraContratual): Promise<void> {
    const resposta = await this.envio.fazer(
      this.saudeSeguradoraService.enviarGLCDezevizPorEmail(url).pipe(aceitarComAviso()),
    );
    // Both tests have to come after the await, because `abandonado` may change while the request
    // runs. Without an answer there is nothing to confirm.
    if (!resposta || this.envio.abandonado) return;
    // The back end's own text becomes the description. If it sends none, the modal still confirms
    // the sending with its title and image.
    await this.modalService.presentModal({
      title: 'Enviado com sucesso!',
      imagerUrl: imagemDoTema('produtos/relatorio/email-success'),
      imageClasses: ['mt-32'],
      description: resposta.data ?? '',
      actions: [{ label: 'Concluir', type: 'dismiss' }],
    });
  }
}
