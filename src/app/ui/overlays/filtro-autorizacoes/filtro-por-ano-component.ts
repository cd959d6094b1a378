import { Component, model } from '@angular/core';

import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';

/** Narrows a list to one year, up to this one. */
@Component({
  selector: 'app-filtro-por-ano',
  imports: [DateScrollPickerInputComponent],
  template: `
    <h3>Filtrar por período</h3>
    <date-scroll-picker-input
      label="Selecione o ano"
      title="Selecione o ano"
      boldValue
      allow-clear
      [showDay]="false"
      [showMonth]="false"
      doNotAllowFutureDate
      [value]="ano()"
      (valueChange)="ano.set($event)"
    />
  `,
  host: { class: 'ui-section' },
})
export class FiltroPorAnoComponent {
  /** "2026" */
  readonly ano = model.required<string | null>();
}
