/*
 * Loads the student's courses and the kinds of course on offer in two separate queries, so each
 * has its own loading and failure state. Coming back to the page repeats only the first. A tap on
 * a course asks the service for an address that belongs to that course, and the browser opens once
 * the address has come.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { consulta } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { consultaDaFaculdade } from '../consulta-da-faculdade';
import type { Curso } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import { ResumoDoCursoComponent } from '../lista/resumo-do-curso-component';
import { SemItensComponent } from '../lista/sem-itens-component';
import { InscrevaModalidadeCardComponent } from './inscreva-modalidade-card-component';

/** The student's own courses, and below them the kinds of course that are on offer. */
@Component({
  selector: 'meus-cursos',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    InscrevaModalidadeCardComponent,
    IonContent,
    ResumoDoCursoComponent,
    SemItensComponent,
  ],
  templateUrl: './meus-cursos-page.html',
  styleUrl: '../lista/cartao.scss',
  host: { line: 'faculdade' },
})
export class MeusCursosPage extends ScreenViewPage {
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);

  readonly defaultHref = input<string>();

  /**
   * `exigirLista` reads the answers of both queries, so the template gets lists and not raw
   * responses.
   */
  protected readonly cursos = consulta(
    () => this.faculdadeVestraService.obterTodosCursosAluno(),
    exigirLista,
  );
  protected readonly modalidades = consulta(
    () => this.faculdadeVestraService.obterModalidadesCursos(),
    exigirLista,
  );
  protected readonly consulta = consultaDaFaculdade();
  /**
   * The arrow function keeps `this` bound to the page when the header calls it.
   */
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-info-circle', nome: 'Tire suas dúvidas', fn: () => this.explicar() },
  ];

  constructor() {
    super();
    // Inherited from `ScreenViewPage`, so it can run only after `super()`.
    this.registrerScreenView('meus_cursos_FV');
    // Reload: the student may have bought a course on another page.
    aoVoltar(() => this.cursos.reload());
  }

  /**
   * The address is requested anew on each tap and isn't kept on the page. The course's id also
   * goes along as the `chave` of the request.
   */
  protected acessar({ id }: Curso): void {
    this.consulta.pedir(this.faculdadeVestraService.obterUrlAvaAutenticado(id), {
      chave: id,
      // Runs only with an address in hand; a request that fails opens nothing.
      sucesso: (url) => this.linkExternoService.abrirNavegadorExternoSemAlertaSaida(url),
    });
  }

  /**
   * The description is HTML, so a change to the text has to keep its tags balanced.
   */
  private explicar(): Promise<unknown> {
    return this.modalService.presentModal({
      title: 'Tire suas dúvidas',
      description:
        '<p><strong>Compra:</strong> Se você adquiriu recentemente um curso e ele não apareceu na área de Meus Cursos, basta aguardar o processamento da compra e em breve aparecerá.</p>',
    });
  }
}
