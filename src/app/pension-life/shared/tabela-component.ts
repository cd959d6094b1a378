/*
 * Draws headings and rows of ready-made text, without formatting or sorting them. The host scrolls
 * sideways when the table is wider than the screen, and `tabindex` lets the keyboard reach it to
 * scroll.
 */
import { Component, input } from '@angular/core';

import type { Tabela } from '#ui/overlays/rentabilidade-fundos-modal/tabela-de-rentabilidade';

/** A table of figures. The first cell of each row is its heading. */
@Component({
  selector: 'app-tabela',
  template: `
    <table class="ui-number ui-small">
      <thead>
        <tr>
          @for (coluna of colunas(); track $index) {
            <th scope="col">{{ coluna }}</th>
          }
        </tr>
      </thead>
      <tbody>
        @for (linha of linhas(); track $index) {
          <tr>
            <th scope="row">{{ linha.titulo }}</th>
            @for (valor of linha.valores; track $index) {
              <td>{{ valor }}</td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    :host {
      display: block;
      overflow-x: auto;
    }
    table {
      width: 100%;
      border-spacing: 2px;
      border-collapse: separate;
    }
    th,
    td {
      padding: var(--space-2);
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
      overflow-wrap: normal;
      text-align: right;
    }
    th:first-child {
      text-align: left;
    }
    thead th {
      background: var(--line-soft);
      color: var(--line-ink);
    }
  `,
  host: { role: 'region', tabindex: '0', '[attr.aria-label]': 'nome()' },
})
export class TabelaComponent {
  /**
   * Names the region for screen readers and is not drawn on the page.
   */
  readonly nome = input.required<string>();
  /**
   * The first heading stands above the row titles, so there must be one more heading than values
   * in a row: two values need three headings.
   */
  readonly colunas = input.required<readonly string[]>();
  readonly linhas = input.required<Tabela['linhas']>();
}
