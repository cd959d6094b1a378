import { Component, booleanAttribute, input } from '@angular/core';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';

/** A label and its value. "\n" in the value breaks the line. */
export type LinhaDaFicha = readonly [
  rotulo: string,
  valor: string | number | null | undefined | false,
];

/** Shows the fields of a record. Fields without a value are left out. */
@Component({
  selector: 'app-ficha',
  imports: [SemQuebraPipe],
  template: `
    @if (titulo()) {
      <h2>{{ titulo() }}</h2>
    }
    <dl [class.painel]="!semPainel()">
      @for (linha of linhas(); track $index) {
        @if (linha[1] || linha[1] === 0) {
          <div>
            <dt class="ui-row-note">{{ linha[0] }}</dt>
            <dd class="ui-row-title ui-number">{{ linha[1] | semQuebra }}</dd>
          </div>
        }
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      gap: var(--space-4);
      margin: 0;
    }

    .painel {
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
  host: { class: 'ui-section' },
})
export class FichaComponent {
  readonly titulo = input<string>();
  readonly linhas = input.required<readonly LinhaDaFicha[]>();
  /** Leaves out the panel, for use inside a card. */
  readonly semPainel = input(false, { transform: booleanAttribute });
}
