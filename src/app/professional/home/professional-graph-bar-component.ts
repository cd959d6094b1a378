/*
 * Draws amounts as bars whose heights come from alturaDasBarras as fractions, so 0.5 becomes 50%.
 * While hidden is set, each bar is drawn at full height and none is highlighted, so the chart
 * gives no hint of the amounts.
 */
import { Component, computed, input } from '@angular/core';

import { alturaDasBarras } from '../shared/altura-das-barras';
import type { Valor } from '../shared/reais-pipe';

/** The last four amounts as small bars. */
@Component({
  selector: 'professional-graph-bar',
  template: `
    @for (altura of alturas(); track $index) {
      <span
        [class.ultima]="$last && !hidden()"
        [style.height.%]="100 * (hidden() ? 1 : altura)"
      ></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: end;
      gap: var(--space-1);
      height: 50px;
    }
    span {
      width: 10px;
      border-radius: var(--radius-small);
      background: currentColor;
      opacity: 0.25;
    }
    .ultima {
      opacity: 1;
    }
  `,
})
export class ProfessionalGraphBarComponent {
  readonly values = input.required<readonly Valor[]>();
  readonly hidden = input(false);

  /**
   * Six values keep the third to the sixth; fewer than four give fewer bars.
   */
  protected readonly alturas = computed(() => alturaDasBarras(this.values().slice(-4)));
}
