/*
 * Turns the settings for a date into settings for generic wheels and leaves showing them, and
 * closing, to `rodas-modal`.
 */
import { Component, computed, input } from '@angular/core';

import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import type { RodasConfig } from '#core/models/rodas-config';
import { RodasModalComponent } from '#ui/overlays/rodas-modal/rodas-modal-component';
import { rodasDeData } from './rodas-de-data';

/** Wheels for day, month and year. Closes with the parts that they show: "05/03/1990", "1990". */
@Component({
  selector: 'date-scroll-picker-modal',
  imports: [RodasModalComponent],
  template: '<rodas-modal [props]="rodas()" />',
  styles: ':host { display: contents }',
})
export class DateScrollPickerModalComponent {
  readonly props = input.required<DateScrollPickerConfig>();

  /**
   * Worked out again when `props` changes. The rules on which days, months and years are offered
   * are all in `rodasDeData`.
   */
  protected readonly rodas = computed((): RodasConfig => rodasDeData(this.props()));
}
