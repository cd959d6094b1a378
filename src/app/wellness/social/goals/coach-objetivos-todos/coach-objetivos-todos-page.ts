/*
 * Lays out one coach's goals as a grid of cards, with a state component below them. Both read the
 * same `catalogo`: the cards take its `objetivos`, and the state component takes its `lista`, from
 * which it shows the list's condition or the empty text.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { CoachBemEstar } from '../../../shared/catalogo';
import { catalogoDoCoach } from '../shared/catalogo-do-coach';
import { ObjetivoCardComponent } from '../shared/objetivo-card-component';

/** Every goal of one coach. */
@Component({
  selector: 'app-coach-objetivos-todos',
  imports: [
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    ObjetivoCardComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      line="bemestar"
      hasBack
      defaultHref="/zad-iziro/home"
      [title]="coach().displayObjetivo"
    />
    <ion-content>
      <div class="grade">
        @for (objetivo of catalogo.objetivos(); track objetivo.chave) {
          <bemestar-objetivo-card [model]="objetivo" />
        }
      </div>
      <app-estado-da-lista forma="cartoes" [lista]="catalogo.lista">
        <app-vazio
          titulo="Nenhum objetivo no momento"
          texto="Volte em breve para ver as novidades deste coach."
        />
      </app-estado-da-lista>
    </ion-content>
  `,
  styleUrl: '../../shared/grade.scss',
})
export class CoachObjetivosTodosPage {
  readonly coach = input.required<CoachBemEstar>();

  /**
   * Passes the signal itself, not its value, because a required input can't be read yet while
   * fields are initialised. The call has to stay in an initialiser or constructor, since
   * `catalogoDoCoach` uses `inject`.
   */
  protected readonly catalogo = catalogoDoCoach(this.coach);
}
