import { Component, input } from '@angular/core';

/** A label and its value; without a value, left out. */
export type LinhaDaFicha = readonly [
  rotulo: string,
  valor: string | number | false | null | undefined,
];

/** Facts of an authorisation on one panel, under their heading. */
@Component({
  selector: 'app-ficha',
  template: `
    @if (titulo()) {
      <h2>{{ titulo() }}</h2>
    }
    <dl class="ui-card">
      @for (linha of linhas(); track $index) {
        @if (linha[1] || linha[1] === 0) {
          <div>
            <dt class="ui-row-note">{{ linha[0] }}</dt>
            <dd class="ui-row-title ui-number">{{ linha[1] }}</dd>
          </div>
        }
      }
    </dl>
  `,
  styles: '.ui-card { gap: var(--space-3); padding: var(--space-4) }',
  host: { class: 'ui-section' },
})
export class FichaComponent {
  readonly titulo = input<string>();
  readonly linhas = input.required<readonly LinhaDaFicha[]>();
}
