/*
 * Shows a number with a label and, if there is a number, the buttons that act on it. Copying goes
 * to the clipboard first; only a success changes the icon and brings up the message. Sharing hands
 * a text and a subject to another service, which also deals with the outcome.
 */
import { Component, Injector, inject, input, signal } from '@angular/core';

import { ClipboardService } from '#core/device/clipboard-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import { AvisoService } from '#core/overlays/aviso-service';

/**
 * The protocol number of a request, with a button that copies it. With `tipoPadrao` 2 it stands in the middle,
 * and can also be shared.
 */
@Component({
  selector: 'protocolo',
  template: `
    <div class="ui-protocol" [class.no-meio]="tipoPadrao() === 2">
      <span>
        <span class="ui-small ui-muted">{{ rotulo() }}</span>
        <strong>{{ protocolo() }}</strong>
      </span>
      @if (protocolo()) {
        <span class="botoes">
          <button type="button" class="ui-button is-quiet is-small" (click)="copiar()">
            <i class="fal" aria-hidden="true" [class]="copiado() ? 'fa-check' : 'fa-copy'"></i>
            Copiar
          </button>
          @if (tipoPadrao() === 2) {
            <button type="button" class="ui-button is-quiet is-small" (click)="compartilhar()">
              <i class="fal fa-share-alt" aria-hidden="true"></i>
              Compartilhar
            </button>
          }
        </span>
      }
    </div>
  `,
  styleUrl: './protocolo-component.scss',
})
export class ProtocoloComponent {
  private readonly clipboardService = inject(ClipboardService);
  /**
   * The services for messages and sharing are looked up at the click, so drawing the number
   * doesn't need them to be provided or created.
   */
  private readonly injector = inject(Injector);

  /**
   * Null, undefined and an empty text hide the buttons, so neither handler below runs from the
   * template without a number.
   */
  readonly protocolo = input<string | null>();
  readonly rotulo = input('Protocolo');
  readonly tipoPadrao = input<1 | 2>(1);

  protected readonly copiado = signal(false);

  protected async copiar(): Promise<void> {
    try {
      await this.clipboardService.copy(this.protocolo() ?? '');
    } catch {
      // A failed copy ends here: the icon and the message would otherwise claim a success.
      return;
    }
    // Set before the message is awaited, so the icon doesn't wait for it.
    this.copiado.set(true);
    await this.injector.get(AvisoService).copiado('Copiado com sucesso!', 6000);
  }

  protected async compartilhar(): Promise<void> {
    await this.injector.get(CompartilharService).compartilharOuAvisar({
      texto: `PROTOCOLO: ${this.protocolo()}`,
      assunto: 'Fale Conosco/Ouvidoria',
    });
  }
}
