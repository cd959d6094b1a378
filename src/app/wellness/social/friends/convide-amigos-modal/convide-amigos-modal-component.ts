/*
 * Offers a sheet of channels for sending an invitation to the app. The template draws a button for
 * each channel, and a tap runs the channel's function through `clickItem`, where failures of all
 * channels are handled together. The functions come down to three ways out: writing an e-mail,
 * opening an address with the text in it, or the share sheet with or without a picture. The texts
 * and the picture come from the one `convite` object. The sheet stays open after a tap, so another
 * channel can be tried.
 */
import { Component, inject } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalController } from '#core/overlays/modal-controller';
import { ModalService } from '#core/overlays/modal-service';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { convite } from '../../convite';

/**
 * One row of the sheet. `display` is both the label and the key in the template's `track`, so it
 * must be unique.
 */
interface Canal {
  display: string;
  iClass: string;
  /**
   * Has to return a promise, because `clickItem` attaches its error handling to it.
   */
  fn: () => Promise<unknown>;
}

/** The ways to invite somebody who doesn't have the app yet. */
@Component({
  selector: 'app-convide-amigos-modal',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Convidar amigo" (fechar)="onClose()">
      <div class="ui-list rolavel">
        @for (canal of canais; track canal.display) {
          <button type="button" class="ui-row" (click)="clickItem(canal)">
            <i aria-hidden="true" [class]="canal.iClass"></i>
            <span class="ui-row-text ui-row-title">{{ canal.display }}</span>
          </button>
        }
      </div>
    </app-folha>
  `,
})
export class ConvideAmigosModalComponent {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly archiveService = inject(ArchiveService);
  private readonly avisoService = inject(AvisoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly modalController = inject(ModalController);
  private readonly modalService = inject(ModalService);
  private readonly convite = convite();

  // Instagram and Facebook accept an invitation only through the phone's share sheet.
  protected readonly canais: Canal[] = [
    { display: 'E-mail', iClass: 'fal fa-envelope', fn: () => this.porEmail() },
    { display: 'SMS', iClass: 'fal fa-comments-alt', fn: () => this.abrir('sms:?&body=') },
    {
      display: 'WhatsApp',
      iClass: 'fab fa-whatsapp',
      // The one channel with a text of its own; the others use `convite.texto`.
      fn: () => this.abrir('https://wa.me/?text=', this.convite.whatsApp),
    },
    { display: 'Instagram', iClass: 'fab fa-instagram', fn: () => this.compartilhar() },
    { display: 'Facebook', iClass: 'fab fa-facebook', fn: () => this.comImagem() },
    {
      display: 'Twitter',
      iClass: 'fab fa-twitter',
      fn: () => this.abrir('https://twitter.com/intent/tweet?text='),
    },
    { display: 'Convidar amigos via...', iClass: 'fas fa-th', fn: () => this.compartilhar() },
  ];

  protected clickItem({ fn }: Canal): void {
    fn().catch((erro: unknown) => {
      // Closing the share sheet without sending may arrive here as an error with the reason
      // `cancelado`. That is the member's choice, so no message is shown for it; other reasons
      // lead to the hint to pick another channel.
      if (ErroDispositivo.de(erro).motivo !== 'cancelado')
        void this.avisoService.mostrar('Não foi possível convidar por aqui. Escolha outra opção.');
    });
  }

  protected onClose(): void {
    void this.modalController.dismiss();
  }

  private async porEmail(): Promise<unknown> {
    const { assunto, texto } = this.convite;
    // Asks first whether there is an app for e-mail. If not, a modal explains it, and the promise
    // doesn't reject for that reason, so the general message of `clickItem` isn't shown on top.
    if (await this.aplicativos.temEmail())
      return this.aplicativos.escreverEmail({ assunto, texto });
    const description =
      'Não encontramos um aplicativo de e-\u2060mail instalado neste dispositivo.';
    return this.modalService.presentModal({ description }, 'error');
  }

  /**
   * The text is appended to the end of `endereco`, which must therefore stop right where the value
   * begins. Encoding keeps the text in one piece: "Oi & tchau" becomes "Oi%20%26%20tchau", whereas
   * a bare `&` would start a new parameter and cut the message short.
   */
  private abrir(endereco: string, texto = this.convite.texto): Promise<void> {
    return this.aplicativos.abrir(endereco + encodeURIComponent(texto));
  }

  /**
   * Shares the invitation with its picture; without it in a browser, whose share sheet may take no files, and
   * if the picture can't be loaded.
   */
  private async comImagem(): Promise<void> {
    // Ends up as a file path, `false` in a browser or `null` after a failed download. The device
    // check comes first, so a browser doesn't start the download at all.
    const imagem =
      ehDispositivo() &&
      (await this.archiveService
        .downloadEndGetPathFile(this.convite.imagem, 'convite', 'png')
        .catch(() => null));
    // Both `false` and `null` turn into an empty list, so the invitation still goes out as text.
    return this.compartilhar(imagem ? [imagem] : []);
  }

  private compartilhar(arquivos: string[] = []): Promise<void> {
    const { assunto, texto } = this.convite;
    return this.compartilharService.compartilhar({ assunto, texto, arquivos });
  }
}
