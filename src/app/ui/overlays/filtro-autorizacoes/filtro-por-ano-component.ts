import { Component, model } from '@angular/core';

import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';

/** Filters a list by one year. Years in the future can't be chosen. */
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
  /** The chosen year: "2026". */
  readonly ano = model.required<string | null>();
}
