import { Component, computed, input } from '@angular/core';

import { valorOuZero } from '#core/text/dinheiro';
import type { Valor } from '#core/text/reais-pipe';

/** The last four amounts as small bars. */
@Component({
  selector: 'professional-graph-bar',
  template: `
    @for (altura of alturas(); track $index) {
      <span [class.ultima]="$last && !hidden()" [style.height.%]="hidden() ? 100 : altura"></span>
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

  protected readonly alturas = computed(() => {
    const valores = this.values()
      .slice(-4)
      .map((valor) => valorOuZero(valor));
    const maior = Math.max(...valores) || 1;
    return valores.map((valor) => (100 * valor) / maior);
  });
}
