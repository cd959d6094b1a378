/*
 * Lists the courses of one modality, each linking to its details. Two independent requests use the
 * id in the route: one for the modality, whose name becomes the title, and one for the pages of
 * courses. The list therefore doesn't wait for the title, which reads "Cursos" as long as there is
 * no name.
 */
import { Component, inject, input, numberAttribute } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { consultaPor, valorDe } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { ListaComponent } from '../lista/lista-component';
import { listaDaFaculdade } from '../lista/lista-da-faculdade';
import { ResumoDoCursoComponent } from '../lista/resumo-do-curso-component';

@Component({
  selector: 'cursos-por-modalidade',
  imports: [GenericHeaderComponent, IonContent, ListaComponent, ResumoDoCursoComponent, RouterLink],
  template: `
    <generic-header
      type="actions"
      hasBack
      defaultHref="/faculdadevestra/meus-cursos"
      [title]="valorDe(modalidade)?.name ?? 'Cursos'"
    />
    <ion-content>
      <fv-lista vazia="Não foram encontrados cursos." [lista]="cursos">
        <div class="ui-list">
          @for (curso of cursos.value(); track $index) {
            <a
              class="ui-row"
              [routerLink]="curso.id ? ['/faculdadevestra/curso-detalhes', curso.id] : null"
            >
              <fv-resumo-do-curso [curso]="curso" />
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </a>
          }
        </div>
      </fv-lista>
    </ion-content>
  `,
  host: { line: 'faculdade' },
})
export class CursosPorModalidadePage extends ScreenViewPage {
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);

  readonly id = input.required({ transform: numberAttribute });

  /**
   * Templates can reach only members of the class, so the imported function is exposed as one.
   */
  protected readonly valorDe = valorDe;
  protected readonly modalidade = consultaPor(
    () => this.id(),
    (id) => this.faculdadeVestraService.obterModalidadeCursoPorId(id),
    exigirDados,
  );
  /**
   * The id is read inside the callback, not beside it: a required input throws when it is read
   * before Angular has set it, and fields are initialised before that. `pagina` is passed on as it
   * comes from the list, which decides what page to ask for.
   */
  protected readonly cursos = listaDaFaculdade('courses', (pagina) =>
    this.faculdadeVestraService.obterCursosPorModalide(this.id(), pagina),
  );

  constructor() {
    super();
    this.registrerScreenView('cursos_por_modalidade_FV');
  }
}
