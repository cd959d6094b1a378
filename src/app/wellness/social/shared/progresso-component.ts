import { Component, input } from '@angular/core';

/** A bar that shows how much of a target is reached. The page shows the numbers beside it. */
@Component({
  selector: 'zad-iziro-progresso',
  template: `<span [style.width.%]="alvo() ? (100 * valor()) / alvo() : 0"></span>`,
  styles: `
    :host {
      margin-block: var(--space-1);
    }
    span {
      background: var(--success);
    }
  `,
  host: { class: 'ui-bar', 'aria-hidden': 'true' },
})
export class ProgressoComponent {
  readonly valor = input.required<number>();
  readonly alvo = input.required<number>();
}
