/*
 * Shows a summary and a list that come from one request. The resource holds the totals and all the
 * achievements; a computed narrows these to the ones in progress, so both parts of the page change
 * together after a reload. Until the resource has a value, the waiting component takes the place
 * of both.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { CoachCabecalhoComponent } from '../../coach/coach-cabecalho-component';
import { ConquistasService } from '../../conquistas-service';
import { ProgressoComponent } from '../../shared/progresso-component';
import { ConquistaCardComponent } from '../shared/conquista-card-component';

/** Shows how many tiers of achievements the member has reached, and the achievements in progress. */
@Component({
  selector: 'zad-iziro-coach-conquistas',
  imports: [
    CoachCabecalhoComponent,
    ConquistaCardComponent,
    EsperaComponent,
    IonContent,
    ProgressoComponent,
    VazioComponent,
  ],
  template: `
    <zad-iziro-coach-cabecalho atual="conquistas" />
    <ion-content>
      @if (resumo.hasValue()) {
        @let dados = resumo.value();
        <section class="ui-card is-line" line="bemestar">
          <h2>Conquistas adquiridas</h2>
          <p class="ui-amount">{{ dados.realizadas }} / {{ dados.total || '--' }}</p>
          <zad-iziro-progresso [valor]="dados.realizadas" [alvo]="dados.total" />
        </section>
        <div class="ui-section-head">
          <h2>Em andamento</h2>
          <button type="button" class="ui-link" (click)="conquistasService.irTodos()">
            Ver todas <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        </div>
        <div class="ui-list">
          @for (conquista of conquistas(); track conquista.chave) {
            <bemestar-conquista-card [model]="conquista" />
          } @empty {
            <app-vazio compacta titulo="Registre uma atividade para começar" />
          }
        </div>
      } @else {
        <app-espera [recurso]="resumo" />
      }
    </ion-content>
  `,
})
export class CoachConquistasPage {
  /**
   * Protected rather than private because the template calls irTodos on it.
   */
  protected readonly conquistasService = inject(ConquistasService);

  /**
   * Kept whole, not mapped to the list, since the template also needs realizadas and total. A
   * total of 0 is written as two dashes.
   */
  protected readonly resumo = recurso({
    stream: () => this.conquistasService.getConquistasToCard(),
  });
  /**
   * The test is on the end of the status, with its capitals, so a prefix before EmAndamento is
   * accepted. Without a value the result is undefined, but the template reads it only once resumo
   * has one.
   */
  protected readonly conquistas = computed(() =>
    this.resumo.value()?.conquistas.filter(({ status }) => status.endsWith('EmAndamento')),
  );

  constructor() {
    aoVoltar(() => this.resumo.reload());
  }
}
