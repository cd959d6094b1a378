import { Component, input } from '@angular/core';

/** How much of a target is reached. The numbers stand beside it. */
@Component({
  selector: 'zad-iziro-progresso',
  template: `<span [style.width.%]="alvo() ? (100 * valor()) / alvo() : 0"></span>`,
  styles: `
    :host,
    span {
      display: block;
      max-width: 100%;
      height: 8px;
      border-radius: var(--radius-round);
    }
    :host {
      width: 100%;
      margin-block: var(--space-1);
      background: var(--border);
    }
    span {
      background: var(--success);
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class ProgressoComponent {
  readonly valor = input.required<number>();
  readonly alvo = input.required<number>();
}
