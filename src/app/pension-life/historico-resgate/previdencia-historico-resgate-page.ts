/*
 * Lists the withdrawal requests of the proposal in `numero` and leads to the detail of each one.
 * The list is fetched once per proposal, and the filter and the search term then narrow it in
 * memory through `filtradas`. Both are reset when the proposal changes, and the filter sheet
 * writes its choices back into `filtros`. Opening a request goes through the face check, with
 * `volta` as the base of its route.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { environment } from '#core/config/environment';
import { listaDe, recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro, lerValor } from '#core/text/dinheiro';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type { Solicitacao } from '../../lines/pension/resgate';
import { PaginaDaProposta } from '../pagina-da-proposta';
import { EscolhaDePropostaComponent } from '../shared/escolha-de-proposta-component';
import { EsperaDoResgateComponent } from '../shared/espera-do-resgate-component';
import { SituacaoPagamento } from '../situacao-pagamento';
import {
  type FiltroDeSolicitacoes,
  TODAS_AS_SITUACOES,
  badgeDaSolicitacao,
  buscarSolicitacoes,
  filtrarSolicitacoes,
} from '../solicitacoes';
import { FiltroDeResgatesComponent } from './filtro-de-resgates-component';

/** The withdrawal requests of a proposal. */
@Component({
  selector: 'produtos-previdencia-historico-resgate',
  imports: [
    EscolhaDePropostaComponent,
    EsperaDoResgateComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    SearchInputComponent,
    StatusBadgeComponent,
    VazioComponent,
  ],
  templateUrl: './previdencia-historico-resgate-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaHistoricoResgatePage extends PaginaDaProposta {
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);

  protected readonly voltar = {
    icon: 'fal fa-arrow-left',
    // Reads the number at the moment of the tap, so the detail page receives the proposal that is
    // shown now.
    fn: () =>
      this.navegacaoService.voltarPara('/produtos/previdencia-detalhes', {
        state: { proposta: { numero: this.numero() } },
      }),
  };
  /**
   * `filtros` is declared further down. That works because a computed signal runs only when it is
   * first read, after all the fields exist.
   */
  protected readonly actions = computed(() => [
    {
      icon: 'fal fa-sliders-h',
      nome: 'Filtros',
      news: Number(this.filtros().situacoes.length < TODAS_AS_SITUACOES.length),
      // The mark beside the icon is 1 while at least one status is left out and 0 otherwise. A
      // different order alone doesn't set it.
      fn: () => this.filtrar(),
    },
  ]);
  protected readonly badge = badgeDaSolicitacao;

  /** Reset for each proposal. */
  private readonly filtros = linkedSignal<unknown, FiltroDeSolicitacoes>({
    source: this.numero,
    // The result doesn't use the number: `source` is there only so that a new proposal brings back
    // the newest first and all the statuses.
    computation: () => ({ ordenarPor: 'recente', situacoes: TODAS_AS_SITUACOES }),
  });
  /**
   * The term can become null as well as empty, and `filtradas` treats both as no term.
   */
  protected readonly termo = linkedSignal<unknown, string | null>({
    source: this.numero,
    computation: () => '',
  });
  protected readonly solicitacoes = recurso({
    params: this.numero,
    stream: ({ params }) => buscarSolicitacoes(this.previdenciaService, params, 'DESCENDING'),
  });
  /**
   * Depends on the loaded list, the filter and the term, so a change to any of them recalculates
   * the result without a new request to the back end.
   */
  protected readonly filtradas = computed(() =>
    filtrarSolicitacoes(listaDe(this.solicitacoes), this.filtros(), this.termo() ?? ''),
  );

  constructor() {
    super();
    // Loads the list again on return, for example after a new withdrawal request was made from
    // here.
    aoVoltar(() => this.solicitacoes.reload());
  }

  protected volta(): string {
    return '/produtos/previdencia-historico-resgate';
  }

  /**
   * The first two lines are there for every request. The third depends on the status: a pending
   * one has the expected date, a paid one has the payment line, and the others have none, so a
   * suspended request gives two lines. An amount that can't be read is shown as "indefinido"
   * instead of as money.
   */
  protected textos({
    dataHoraSolicitacao,
    valorLiquidoEstimado,
    situacaoEnum,
    dataPrevistaPagamento,
  }: Solicitacao): string[] {
    const dia = formatarDia(dataPrevistaPagamento);
    return [
      `Solicitado em ${formatarDia(dataHoraSolicitacao)}`,
      `Valor líquido estimado ${lerValor(valorLiquidoEstimado) === null ? 'indefinido' : formatarDinheiro(valorLiquidoEstimado)}`,
      ...(situacaoEnum === SituacaoPagamento.pendente ? [`Pagamento previsto para ${dia}`] : []),
      ...(situacaoEnum === SituacaoPagamento.realizado ? [`Pago em ${dia}`] : []),
    ];
  }

  /**
   * The same route is used twice: to open the page directly if the face check is recent, and as
   * the place to go to after a new check. Request 123 gives
   * `/produtos/previdencia-historico-resgate/123`. `umaVez` is required by `abrirProtegida`.
   */
  protected readonly detalharPedido = umaVez(({ numeroSolicitacao }: Solicitacao) => {
    const rota = `${this.volta()}/${numeroSolicitacao}`;
    return this.biometria.abrirProtegida(rota, () => this.navegacaoService.avancar(rota));
  });

  protected onClickSimularResgate(detalhe: DetalheProposta): void {
    this.eventLogger.log('prev_proposta_resgate_historico_simularRes');
    // Passes this page's route along, without a request number.
    void this.resgatar(detalhe, this.volta());
  }

  protected abrirFaq(): void {
    this.eventLogger.log('prev_proposta_resgate_historico_faq');
    this.links.abrirNoSite('faq/previdencia');
  }

  protected abrirNaoEncontrei(): void {
    void this.modalService.presentModal({
      title: 'Não localizei minha solicitação de resgate',
      description: `Confira se a proposta e os filtros são os certos. Pedidos feitos fora do aplicativo podem não aparecer aqui: para acompanhá-los, ligue para ${environment.telefoneCentral}.`,
      actions: [{ label: 'Entendi', type: 'dismiss' }],
    });
  }

  private filtrar(): void {
    this.eventLogger.log('prev_proposta_resgate_historico_filtro');
    void this.folhaService.abrir(() => Promise.resolve(FiltroDeResgatesComponent), {
      filtros: this.filtros(),
      // Runs at each choice in the sheet, not when it closes, so the list behind it and the mark
      // on the icon follow at once.
      aoMudar: (filtros) => this.filtros.set(filtros),
    });
  }
}
