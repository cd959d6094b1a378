/*
 * Shows the tooltip directive on chips: one for each side, one with HTML in its title, and one
 * with a colour and a template of its own.
 */
import { Component } from '@angular/core';

import { NgcTooltipDirective } from './ngc-tooltip-directive';

/**
 * The last button gives no title, so the directive shows the template. The context reaches it
 * under the name `model`, which `let-text` reads.
 */
@Component({
  selector: 'ngc-tooltip-examples',
  imports: [NgcTooltipDirective],
  host: { class: 'ui-stack' },
  template: `
    @for (side of sides; track side) {
      <button
        ngc-tooltip
        type="button"
        class="ui-chip"
        [tooltipPlacement]="side"
        tooltipTitle="Toque fora para fechar"
      >
        {{ side }}
      </button>
    }
    <button
      ngc-tooltip
      type="button"
      class="ui-chip"
      tooltipTitle="<span class='tooltip-label'>Peso • 12/12</span><span class='tooltip-val'>81,4</span>"
      tooltipType="tooltip"
    >
      Como nos gráficos
    </button>
    <button
      ngc-tooltip
      type="button"
      class="ui-chip"
      tooltipColor="#50cb8b"
      tooltipType="tooltip"
      [tooltipTemplate]="own"
      [tooltipContext]="'Meta alcançada'"
    >
      Com cor e conteúdo próprios
    </button>
    <ng-template #own let-text="model">
      <strong>{{ text }}</strong>
    </ng-template>
  `,
  styles: `
    :host {
      align-items: center;
      padding-top: 48px;
    }
  `,
})
export default class NgcTooltipExamples {
  /**
   * Without `as const` the entries would be plain strings, which `tooltipPlacement` doesn't
   * accept.
   */
  protected readonly sides = ['top', 'bottom', 'left', 'right'] as const;
}
