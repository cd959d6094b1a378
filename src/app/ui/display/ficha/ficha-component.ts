import { Component, input } from '@angular/core';

/** A label and what it stands for; "\n" breaks the line. */
export type LinhaDaFicha = readonly [rotulo: string, valor: string | null | undefined | false];

/** The fields of a record, to be read. Those without a value are left out. */
@Component({
  selector: 'app-ficha',
  template: `
    <dl>
      @for (linha of linhas(); track linha[0]) {
        @if (linha[1]) {
          <div>
            <dt class="ui-row-note">{{ linha[0] }}</dt>
            <dd class="ui-row-title ui-number">{{ linha[1] }}</dd>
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
      display: grid;
      gap: var(--space-4);
      margin: 0;
      padding: var(--space-5);
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class FichaComponent {
  readonly linhas = input.required<readonly LinhaDaFicha[]>();
}
