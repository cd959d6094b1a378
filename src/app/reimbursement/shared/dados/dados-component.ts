import { Component, input } from '@angular/core';

/** A label and its value. Without a value it is not shown. */
export type Dado = readonly [rotulo: string, valor: string | number | null | undefined | false];

/** The facts of a request, on one panel. */
@Component({
  selector: 'app-dados',
  template: `
    <dl class="ui-card">
      @for (linha of linhas(); track $index) {
        @if (linha[1]) {
          <div>
            <dt class="ui-small ui-muted">{{ linha[0] }}</dt>
            <dd class="ui-number">{{ linha[1] }}</dd>
          </div>
        }
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }
    dl {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      margin: 0;
    }
    dd {
      margin: 0;
      font-weight: 600;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
})
export class DadosComponent {
  readonly linhas = input.required<readonly Dado[]>();
}
