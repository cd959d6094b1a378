/*
 * Shows the areas that getAreasMedicas gives for the nacional setting and keeps the ticked ones in
 * marcadas, which the parent can bind both ways.
 */
import { Component, computed, input, model } from '@angular/core';

import { alternarArea, getAreasMedicas } from '../tipo-area-medica';

/** The medical areas, each with a box to tick. */
@Component({
  selector: 'areas-medicas',
  template: `
    @for (area of areas(); track area.value) {
      <label class="ui-row">
        <i aria-hidden="true" [class]="area.icone"></i>
        <span class="ui-row-text ui-row-title">{{ area.label }}</span>
        <input
          type="checkbox"
          class="ui-mark"
          [checked]="marcadas().includes(area.value)"
          (change)="alternar(area.value)"
        />
      </label>
    }
  `,
  host: { class: 'ui-list', role: 'group', 'aria-label': 'Área médica' },
})
export class AreasMedicasComponent {
  readonly nacional = input(false);
  readonly marcadas = model.required<number[]>();

  protected readonly areas = computed(() => getAreasMedicas(this.nacional()));

  protected alternar(area: number): void {
    // alternarArea works out the new selection and gets nacional too, so both the areas offered
    // and the result of a tap depend on that setting.
    this.marcadas.set(alternarArea(this.marcadas(), area, this.nacional()));
  }
}
