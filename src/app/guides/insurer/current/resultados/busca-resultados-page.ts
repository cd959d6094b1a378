/*
 * Lists the providers found by a search that stays fixed while the page is open. The store is read
 * once, at creation, and the request made from it feeds both the paged list and the co-payment
 * rule. The rule yields `contrato`, the shared part of the co-payment request, which a row
 * completes with its provider's code; the list does not wait for it.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GuiaStore } from '../../../../lines/health/guia-store';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { SemBuscaComponent } from '../../sem-busca-component';
import { pedidoDeBusca } from '../pedido-de-busca';
import { exibirWidgetSolucx } from '../pesquisa-de-satisfacao';
import { LinhaDoPrestadorComponent } from './linha-do-prestador-component';

/** The providers that the search form of `BuscaPage` finds, with the co-payments if the plan has them. */
@Component({
  selector: 'app-busca-resultados',
  imports: [
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaDoPrestadorComponent,
    SemBuscaComponent,
    VazioComponent,
  ],
  templateUrl: './busca-resultados-page.html',
  host: { line: 'saude' },
})
export class BuscaResultadosPage {
  protected readonly valorDe = valorDe;
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);

  readonly indLogado = input<string>();

  protected readonly imagem = imagemDoTema('produtos/exclamacao-circle');
  /**
   * A plain snapshot, not a signal: later changes in the store do not reach this page.
   */
  protected readonly busca = inject(GuiaStore).getSnapshot();
  private readonly pedido = pedidoDeBusca(this.busca);

  protected readonly resultados = listaPaginada({
    params: () => {
      // `urgencia` is text here, so it is compared with "true". Outside an emergency, or without a
      // value in `indLogado`, the result is falsy and the spread below adds no key to the request.
      const indLogado = this.pedido.urgencia === 'true' && this.indLogado();
      if (!this.busca.parametrosBusca) return undefined;
      return { ...this.pedido, ...(indLogado && { indLogado }) };
    },
    // The second argument hides the loading sign from page 2 on, so page 1 is the one that shows
    // it.
    stream: ({ params, pagina }) =>
      this.guiaService
        .obterBuscaPrestadores({ ...params, pagina }, pagina > 1)
        .pipe(map(exigirLista)),
  });

  /** The data with which each row asks for its co-payment. Undefined if the plan shows no co-payments. */
  protected readonly contrato = recurso({
    // A plan without a contract number has no rule to ask for, so the request is skipped and
    // `contrato` stays undefined.
    params: () => (this.busca.plano?.numContrato ? this.busca.plano : undefined),
    // The plan's fields are renamed to those of the co-payment request. The default for the
    // contract number satisfies the type, as `params` has already ruled out an empty one.
    stream: ({ params: { planoCodigo: codigoPlano, numContrato: numeroContrato = '' } }) => {
      const { codigoProcedimento, codRede: codigoRede } = this.pedido;
      const contrato = { numeroContrato, codigoPlano, codigoProcedimento, codigoRede };
      // The rule decides whether the data is handed on: "1" gives the contract, and another value
      // or missing data gives undefined.
      return this.guiaService
        .obterRegraCoparticipacaoGuiaMedico(codigoPlano, numeroContrato)
        .pipe(map(({ data }) => (data?.indCondicao === '1' ? contrato : undefined)));
    },
  });

  constructor() {
    const { especialidadeProcedimento, parametrosBusca, plano, tipoEstabelecimento } = this.busca;
    exibirWidgetSolucx('GMS-', () => ({
      desc_tipo_atendimento: especialidadeProcedimento?.tipo,
      local_atendimento: parametrosBusca?.endereco?.logradouro,
      desc_especialidade: especialidadeProcedimento?.name,
      cod_especialidade: especialidadeProcedimento?.codigo,
      nome_plano: plano?.planoNome,
      cod_plano: plano?.planoCodigo,
      nome_prestador: tipoEstabelecimento?.nome,
      cod_prestador: tipoEstabelecimento?.codigo,
    }));
  }
}
