import { Component, input } from '@angular/core';

import { textoDe } from '#core/text/texto';

export interface Dado {
  rotulo: string;
  valor?: string | number | null;
  /** Gives the field a whole line. Fields with a long value or label get one anyway. */
  largo?: boolean;
  /** Makes the value a link. */
  href?: string | null;
}

/** From this number of letters on, a text is too long for half a line. */
const VALOR_LONGO = 14;
const ROTULO_LONGO = 20;

/** Shows the fields of a record, each value below its label. Two fields share a line if there is room. */
@Component({
  selector: 'app-lista-de-dados',
  template: `
    <dl>
      @for (dado of dados(); track $index) {
        <div [class.largo]="ehLargo(dado)">
          <dt class="ui-small ui-muted">{{ dado.rotulo }}</dt>
          <dd class="ui-number">
            @if (dado.href && dado.valor) {
              <a
                class="ui-inline-link"
                rel="noopener"
                [href]="dado.href"
                [target]="alvo(dado.href)"
              >
                {{ dado.valor }}
              </a>
            } @else {
              {{ dado.valor || (dado.valor === 0 ? 0 : '–') }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(min(8rem, 100%), 40%), 1fr));
      gap: var(--space-4) var(--space-3);
    }

    .largo {
      grid-column: 1 / -1;
    }

    dd {
      font: var(--type-label);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class ListaDeDadosComponent {
  readonly dados = input.required<readonly Dado[]>();

  protected ehLargo({ largo, rotulo, valor }: Dado): boolean {
    // A label may come from the record and be missing there: `textoDe` accepts that.
    return largo ?? (textoDe(valor).length > VALOR_LONGO || textoDe(rotulo).length > ROTULO_LONGO);
  }

  protected alvo(href: string): string {
    return href.startsWith('http') ? '_blank' : '_self';
  }
}
