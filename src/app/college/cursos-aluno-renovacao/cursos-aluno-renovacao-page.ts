/*
 * Lists the courses whose enrolment the student can renew, and opens the renewal of the one that
 * is tapped. The list is fetched page by page through `listaDaFaculdade`, and `fv-lista` is given
 * the text for when it is empty. Renewing takes two steps: a request for the URL of that course,
 * then the in-app browser.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { consultaDaFaculdade } from '../consulta-da-faculdade';
import type { Curso } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { ListaComponent } from '../lista/lista-component';
import { listaDaFaculdade } from '../lista/lista-da-faculdade';
import { ResumoDoCursoComponent } from '../lista/resumo-do-curso-component';

@Component({
  selector: 'cursos-aluno-renovacao',
  imports: [GenericHeaderComponent, IonContent, ListaComponent, ResumoDoCursoComponent],
  template: `
    <generic-header
      type="actions"
      title="Rematrícula"
      hasBack
      defaultHref="/faculdadevestra/servicos-aluno"
    />
    <ion-content>
      <fv-lista vazia="Não foram encontrados cursos para renovação." [lista]="cursos">
        @for (curso of cursos.value(); track $index) {
          <article class="ui-card">
            <fv-resumo-do-curso [curso]="curso" />
            <button
              type="button"
              class="ui-button is-quiet is-small"
              [attr.aria-busy]="consulta.emCurso(curso.id)"
              (click)="renovar(curso)"
            >
              Renovar matrícula
            </button>
          </article>
        }
      </fv-lista>
    </ion-content>
  `,
  styleUrl: '../lista/cartao.scss',
  host: { line: 'faculdade' },
})
export class CursosAlunoRenovacaoPage extends ScreenViewPage {
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  private readonly linkExternoService = inject(LinkExternoService);

  /**
   * 'courses' names the field of the response that holds the rows, as `Chave` does in `Pagina`. A
   * name that doesn't match the response would leave the list without rows.
   */
  protected readonly cursos = listaDaFaculdade('courses', (page) =>
    this.faculdadeVestraService.obterCursosAlunoRenovacao({ page }),
  );
  protected readonly consulta = consultaDaFaculdade();

  constructor() {
    super();
    this.registrerScreenView('cursos_aluno_para_renovacao_FV');
  }

  /**
   * Uses only the course's id, which goes both into the request and into the key.
   */
  protected renovar({ id }: Curso): void {
    // The key must be the same id that the template passes to `consulta.emCurso`, or the tapped
    // button would not show that it is busy.
    this.consulta.pedir(this.faculdadeVestraService.obterUrlRenovacaoCurso({ course_id: id }), {
      chave: id,
      // Runs only with the URL of a successful answer. Failures end in the message that
      // `consultaDaFaculdade` shows.
      sucesso: (url) => this.linkExternoService.abrirLinkIntegradoEmNavegadorInternoFullScreen(url),
    });
  }
}
