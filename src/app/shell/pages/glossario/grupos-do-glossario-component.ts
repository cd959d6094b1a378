import { Component, input } from '@angular/core';

import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import type { GrupoDoGlossario } from './glossario-pro-letra';

@Component({
  selector: 'app-grupos-do-glossario',
  imports: [ExpandPlusCardComponent, TextoRicoComponent],
  template: `
    @for (grupo of grupos(); track grupo[0]) {
      <section class="ui-section">
        <h2>{{ grupo[0] }}</h2>
        @for (item of grupo[1]; track item) {
          <expand-plus-card [title]="item.tituloHTML ?? item.titulo">
            <app-texto-rico [html]="item.descricao || item.texto" />
          </expand-plus-card>
        }
      </section>
    }
  `,
  host: { class: 'ui-stack' },
})
export class GruposDoGlossarioComponent {
  readonly grupos = input.required<readonly GrupoDoGlossario[]>();
}
