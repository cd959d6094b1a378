import { Component, booleanAttribute, input } from '@angular/core';

export type Dado = readonly [rotulo: string, valor: string | null | undefined];

/** Values under their labels; those that are missing are left out. */
@Component({
  selector: 'app-dados',
  template: `
    <dl [class.ui-list]="emLinhas()">
      @for (dado of dados(); track $index) {
        @if (dado[1]) {
          <div [class.ui-row]="emLinhas()">
            <dt class="ui-row-note">{{ dado[0] }}</dt>
            <dd class="ui-row-title ui-number">{{ dado[1] }}</dd>
          </div>
        }
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }
    dl:not(.ui-list) {
      display: grid;
      gap: var(--space-3);
    }
    .ui-row {
      display: block;
    }
    dd {
      overflow-wrap: anywhere;
    }
  `,
})
export class DadosComponent {
  readonly dados = input.required<readonly Dado[]>();
  /** Each on a tile of its own, where no card stands around them. */
  readonly emLinhas = input(false, { transform: booleanAttribute });
}
