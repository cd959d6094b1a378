import { Component, inject, input } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { SafePipe } from '#core/text/safe-pipe';

/**
 * Shows a formatted text from the back end. Its links open in the phone's browser view, and the page stays
 * open.
 */
@Component({
  selector: 'app-texto-rico',
  imports: [SafePipe],
  template: `<div [innerHTML]="html() | safe: 'html'"></div>`,
  styles: `
    :host {
      display: block;
    }

    div {
      overflow-x: auto;
    }

    :host ::ng-deep * + :is(h1, h2, h3, h4) {
      margin-top: var(--space-5);
    }

    :host ::ng-deep :is(h1, h2, h3, h4) + * {
      margin-top: var(--space-1);
    }

    :host ::ng-deep :is(img, video) {
      height: auto;
      border-radius: var(--radius-inner);
    }
  `,
  host: { '(click)': 'abrirLink($event)' },
})
export class TextoRicoComponent {
  private readonly linkExternoService = inject(LinkExternoService);

  readonly html = input<string | null>();

  protected abrirLink(evento: Event): void {
    const link = (evento.target as Element).closest<HTMLAnchorElement>('a[href]');
    if (!link) return;
    evento.preventDefault();
    // Links for phone calls and messages open another app.
    if (/^https?:$/.test(link.protocol)) this.linkExternoService.abrirNavegadorInterno(link.href);
    else this.linkExternoService.abrirNavegadorExternoSemAlertaSaida(link.href);
  }
}
