/*
 * Lists achievements as a grid of upright cards. The resource takes the list from the service and
 * passes it through ordenar before the template sees it. While there is no value, the waiting
 * component gets the resource itself; an empty list gives a message instead of the grid.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { compararTextos } from '#core/text/texto';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ConquistaVM } from '../../conquista-vm';
import { ConquistasService } from '../../conquistas-service';
import { ConquistaCardComponent } from '../shared/conquista-card-component';

/** All achievements, those with a reached tier first. */
@Component({
  selector: 'app-coach-conquistas-todos',
  imports: [
    ConquistaCardComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      line="bemestar"
      title="Conquistas"
      hasBack
      defaultHref="/zad-iziro/coach/conquistas"
    />
    <ion-content>
      @if (!conquistas.hasValue()) {
        <app-espera forma="cartoes" [recurso]="conquistas" />
      } @else if (conquistas.value().length) {
        <div class="grade">
          @for (conquista of conquistas.value(); track conquista.chave) {
            <bemestar-conquista-card emPe [model]="conquista" />
          }
        </div>
      } @else {
        <app-vazio titulo="Nenhuma conquista no momento" />
      }
    </ion-content>
  `,
  styleUrl: '../../shared/grade.scss',
})
export class CoachConquistasTodosPage {
  private readonly conquistasService = inject(ConquistasService);

  /**
   * Sorting happens inside the stream, so a reload is sorted in the same way as the first load.
   */
  protected readonly conquistas = recurso({
    stream: () =>
      this.conquistasService
        .getConquistasToCard()
        .pipe(map(({ conquistas }) => ordenar(conquistas))),
  });

  constructor() {
    aoVoltar(() => this.conquistas.reload());
  }
}

/**
 * Achievements without a title are dropped. With C at tier 0, B at tier 2 and A complete, the
 * result is A, B, C.
 */
function ordenar(conquistas: ConquistaVM[]): ConquistaVM[] {
  // A complete achievement counts as reached even if its tierAtual is 0.
  const ativa = ({ completo, tierAtual }: ConquistaVM) => completo || tierAtual !== 0;
  const comTitulo = conquistas.filter(({ titulo }) => titulo);
  // The reached ones are sorted by title, the others keep the order of the service. The sort works
  // on the array made by filter, so the caller's list is not reordered.
  return [
    ...comTitulo.filter(ativa).sort((a, b) => compararTextos(a.titulo, b.titulo)),
    ...comTitulo.filter((conquista) => !ativa(conquista)),
  ];
}
