/*
 * Shows fixed advice about receipts, originals and file size, and a button that opens the list of
 * needed documents through `LinkExternoService`. The 25 MB in the text is the same limit that
 * `DocumentosComponent` sets on its inputs, so the two have to change together.
 */
import { Component, inject, input } from '@angular/core';

import { LinkExternoService } from '#core/cms/link-externo-service';

/** Tells members what to know before they attach documents. */
@Component({
  selector: 'app-notas-dos-documentos',
  template: `
    <p>
      <strong>Recibo ou nota fiscal são documentos obrigatórios,</strong> porém, para uma análise
      mais efetiva de seu reembolso, anexe também os outros documentos.
    </p>
    <p class="ui-small ui-muted">
      Os documentos originais devem ser guardados por, pelo menos, 5 anos após a data de emissão.
    </p>
    <p class="ui-small ui-muted">*Cada arquivo anexado abaixo deve ter no máximo 25 MB.</p>
    @if (link(); as endereco) {
      <button
        type="button"
        class="ui-link"
        (click)="links.abrirNavegadorInternoSemAlertaSaida(endereco)"
      >
        <i class="fal fa-file-alt" aria-hidden="true"></i>
        Ver os documentos necessários
      </button>
    }
  `,
  host: { class: 'ui-section' },
})
export class NotasDosDocumentosComponent {
  protected readonly links = inject(LinkExternoService);

  /**
   * While this is null, empty or not set, the button is left out.
   */
  readonly link = input<string | null>();
}
