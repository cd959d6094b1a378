/*
 * Shows one check-up report as a row with a checkbox and a download button. The row doesn't keep
 * the tick itself: it emits alternar, and the parent passes the new state back through marcado.
 * Downloading is handled here, without the parent.
 */
import { Component, inject, input, output } from '@angular/core';

import { ArchiveService } from '#core/cms/archive-service';
import { juntar } from '#core/text/juntar';
import type { ResultadoCheckUpOdonto } from './avaliacao-bucal';

/** A report in a list: members can tick it or open it. */
@Component({
  selector: 'app-relatorio-check-up',
  template: `
    @let nome = relatorio().nomArqAnexo || 'Relatório';
    <input
      type="checkbox"
      class="ui-mark"
      [attr.aria-label]="nome"
      [checked]="marcado()"
      (change)="alternar.emit()"
    />
    <span class="ui-row-text ui-row-title">{{ nome }}</span>
    <button
      type="button"
      class="ui-icon-button"
      [attr.aria-label]="relatorio().nomArqAnexo ? 'Baixar ' + nome : 'Baixar'"
      (click)="baixarPDF()"
    >
      <i class="fal fa-download" aria-hidden="true"></i>
    </button>
  `,
  host: { class: 'ui-row' },
})
export class RelatorioCheckUpComponent {
  private readonly archiveService = inject(ArchiveService);

  readonly relatorio = input.required<ResultadoCheckUpOdonto>();
  readonly marcado = input.required<boolean>();
  readonly alternar = output();

  protected baixarPDF(): void {
    const { base64, nomArqAnexo } = this.relatorio();
    // A report without content does nothing when tapped. The name may be missing too, so juntar
    // builds the file name from the fixed part and nomArqAnexo.
    if (base64)
      void this.archiveService.downloadBase64PDFOpenFile(
        base64,
        juntar('-', 'check-up-odonto', nomArqAnexo),
      );
  }
}
