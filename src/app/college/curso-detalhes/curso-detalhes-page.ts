/*
 * Shows one course of the catalogue and leads to its purchase. The route's id loads the course,
 * `detalhes` derives from it what the template displays, and only then does `temTurmas` ask
 * whether there are classes. Buying is a separate request, started by a tap, which yields the URL
 * of the store. Everything but that purchase follows from signals, so a new id renews the whole
 * chain.
 */
import { Component, computed, inject, input, numberAttribute } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { semAvisos } from '#core/http/cabecalhos';
import { consultaPor, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNulo, dadosSeHouver, exigirDados } from '#core/http/dados-da-resposta';
import { ExpandPlusCardComponent } from '#ui/display/cards/expand-plus-card/expand-plus-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { consultaDaFaculdade } from '../consulta-da-faculdade';
import type { Curso } from '../curso';
import { FaculdadeVestraService } from '../faculdade-vestra-service';
import {
  aceitaPedidos,
  cargaHoraria,
  condicaoEspecial,
  formularioDeInscricao,
  precoNaLoja,
  precos,
  turno,
} from '../oferta-do-curso';

/** A course of the catalogue: what it teaches, what it costs, and how to enrol. */
@Component({
  selector: 'curso-detalhes',
  imports: [
    EsperaComponent,
    ExpandPlusCardComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    ListaDeDadosComponent,
    RouterLink,
    SumirSeFalharDirective,
    TextoRicoComponent,
  ],
  templateUrl: './curso-detalhes-page.html',
  styleUrl: './curso-detalhes-page.scss',
  host: { line: 'faculdade' },
})
export class CursoDetalhesPage extends ScreenViewPage {
  private readonly faculdadeVestraService = inject(FaculdadeVestraService);
  protected readonly linkExternoService = inject(LinkExternoService);

  readonly id = input.required({ transform: numberAttribute });

  protected readonly recurso = consultaPor(
    () => this.id(),
    (id) => this.faculdadeVestraService.obterCursoPorId(id),
    exigirDados,
  );
  /**
   * Both computed values may be empty: without a course, `detalhes` passes on the missing value
   * instead of calling `detalhar`.
   */
  protected readonly curso = computed(() => valorDe(this.recurso));
  protected readonly detalhes = computed(() => {
    const curso = this.curso();
    return curso && detalhar(curso);
  });
  protected readonly temTurmas = recurso({
    // Waits for the course although the id alone would do for the request, because the way a
    // failure is handled below depends on the course's details. Asking earlier would find neither
    // `loja` nor `formulario`, and would treat every course as an ordinary one.
    params: () => (this.curso() ? this.id() : undefined),
    stream: ({ params }) => {
      // The empty object satisfies the type, as `detalhes` may be undefined. Both names are then
      // undefined as well.
      const { loja, formulario } = this.detalhes() ?? {};
      const filtro = { course_id: params, page: 1 };
      // Most courses that are sold in the store or have a sign-up form of their own have no classes. So a
      // failure counts as "no classes" here.
      const turmas =
        loja || formulario
          ? dadosOuNulo(this.faculdadeVestraService.obterTurmasCurso(filtro, semAvisos()))
          : dadosSeHouver(this.faculdadeVestraService.obterTurmasCurso(filtro));
      // The first page is enough to tell whether there are any classes. No data, a missing list
      // and an empty list all give false; a list with one class gives true.
      return turmas.pipe(map((dados) => !!dados?.classes?.length));
    },
  });
  protected readonly consulta = consultaDaFaculdade();

  constructor() {
    super();
    this.registrerScreenView('curso_detalhes_FV');
  }

  /**
   * Needs the id of a price as well as that of the course. The answer to the request is the URL to
   * open, so nothing opens before it has arrived.
   */
  protected adicionarAoCarrinho(course_price_id: number): void {
    const compra = { course_id: this.id(), course_price_id };
    this.consulta.pedir(this.faculdadeVestraService.obterUrlCompraCurso(compra), {
      sucesso: (url) => this.linkExternoService.abrirLinkIntegradoEmNavegadorInternoFullScreen(url),
    });
  }
}

/**
 * Prepares everything the template needs in one pass, on a copy of the course. Texts and facts
 * without content are dropped, so that no heading stands over an empty space: a course with only
 * `description` and `goals` keeps two of the four texts, in the order given here. The rules on
 * prices, store and enrolment are those of `oferta-do-curso`.
 */
function detalhar(curso: Curso) {
  return {
    ...curso,
    textos: [
      { titulo: 'Sobre o curso', html: curso.description },
      { titulo: 'Mercado de trabalho', html: curso.job_market },
      { titulo: 'Objetivos', html: curso.goals },
      { titulo: 'Público-alvo', html: curso.target_audience },
    ].filter(({ html }) => html),
    dados: [
      { rotulo: 'Carga horária', valor: cargaHoraria(curso) },
      { rotulo: 'Turno', valor: turno(curso) },
    ].filter(({ valor }) => valor),
    aceitaPedidos: aceitaPedidos(curso),
    precos: precos(curso),
    condicaoEspecial: condicaoEspecial(curso),
    formulario: formularioDeInscricao(curso),
    loja: precoNaLoja(curso),
  };
}
