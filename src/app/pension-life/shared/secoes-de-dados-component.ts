/*
 * Draws a titled panel for each section and leaves its data to the list component. A section with
 * `editar` also gets a link that emits that value, so the parent decides where editing leads.
 */
import type { Bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, input, output } from '@angular/core';

import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';

/** Sections of data, each in a panel with a title. */
@Component({
  selector: 'app-secoes-de-dados',
  imports: [ListaDeDadosComponent],
  template: `
    @for (secao of secoes(); track secao.titulo) {
      <section class="ui-section">
        <div class="ui-section-head">
          <h2>{{ secao.titulo }}</h2>
          @if (secao.editar; as etapa) {
            <button
              type="button"
              class="ui-link"
              [attr.aria-label]="'Editar ' + secao.titulo"
              (click)="editar.emit(etapa)"
            >
              Editar
            </button>
          }
        </div>
        <div class="ui-card"><app-lista-de-dados [dados]="secao.dados" /></div>
      </section>
    }
  `,
  host: { class: 'ui-stack' },
})
export class SecoesDeDadosComponent<T> {
  readonly secoes = input.required<readonly (Bloco & { editar?: T })[]>();
  readonly editar = output<T>();
}
