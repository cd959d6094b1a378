/*
 * Shows a coach's goals in a horizontal row under a heading with a link to the full list. The
 * status of the catalogue's list decides what stands there: cards or a short text once resolved, a
 * failure with a retry, and a placeholder in any other state. There is no way to load further
 * pages here; that is left to the page behind "Ver tudo".
 */
import { Component, inject, input } from '@angular/core';

import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { CoachBemEstar } from '../../../shared/catalogo';
import { ObjetivosService } from '../../objetivos-service';
import { catalogoDoCoach } from './catalogo-do-coach';
import { ObjetivoCardComponent } from './objetivo-card-component';

/** The first goals of one coach, side by side. */
@Component({
  selector: 'bemestar-objetivos-slide',
  imports: [CarregandoComponent, FalhaComponent, ObjetivoCardComponent],
  template: `
    <div class="ui-section-head">
      <h2>{{ coach().displayObjetivo }}</h2>
      <button
        type="button"
        class="ui-link"
        [attr.aria-label]="'Ver tudo: ' + coach().displayObjetivo"
        (click)="objetivosService.verTudo(coach())"
      >
        Ver tudo
      </button>
    </div>
    @switch (catalogo.lista.status()) {
      @case ('resolved') {
        <div class="ui-scroller">
          @for (objetivo of catalogo.objetivos(); track objetivo.chave) {
            <bemestar-objetivo-card [model]="objetivo" />
          } @empty {
            <p class="ui-muted">Nenhum objetivo no momento.</p>
          }
        </div>
      }
      @case ('error') {
        <app-falha
          compacta
          leitura
          [erro]="catalogo.lista.error()"
          (tentar)="catalogo.lista.reload()"
        />
      }
      @default {
        <app-carregando forma="cartoes" [quantidade]="1" />
      }
    }
  `,
  styles: `
    bemestar-objetivo-card {
      width: 12.5rem;
      max-width: 80vw;
    }
    h2 {
      flex: 1;
    }
    /* The next coach's goals stay where they are when these come. */
    app-carregando,
    .ui-scroller {
      min-height: 238px;
    }
  `,
  host: { class: 'ui-section' },
})
export class ObjetivosSlideComponent {
  /**
   * Used by the template for the "Ver tudo" button, which hands the whole coach over to the next
   * page.
   */
  protected readonly objetivosService = inject(ObjetivosService);

  readonly coach = input.required<CoachBemEstar>();

  /**
   * Each slide has a list of its own, so one coach's failure or retry leaves the others alone. The
   * input goes in as a signal, so the list can follow a change of coach.
   */
  protected readonly catalogo = catalogoDoCoach(this.coach);
}
