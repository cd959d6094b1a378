/*
 * Lists the authorisations of a doctor's patients page by page, with search, filter, details and
 * procedures. The filter lives in a store under this page's key: the filter sheet is opened with
 * that key, and the page reads the value back as a signal. Filter and search text together are the
 * params of the list, so a change in either starts it anew. The details and the procedures hang on
 * the chosen authorisation and on signals that say which sheet is visible.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map, shareReplay } from 'rxjs';

import { SituacoesAutorizacaoService } from '#core/cms/situacoes-autorizacao-service';
import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { opcional } from '#core/http/nova-tentativa';
import { AutorizacoesFiltroStoreService } from '#core/member/autorizacoes-filtro-store-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { formatarDia } from '#core/text/dia';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { AtendimentoCardComponent } from '#ui/display/cards/atendimento-card/atendimento-card-component';
import { AtendimentoStatusComponent } from '#ui/display/cards/atendimento-status/atendimento-status-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FiltroAutorizacoesComponent } from '#ui/overlays/filtro-autorizacoes/filtro-autorizacoes-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import {
  AutorizacaoCooperadoService,
  type AutorizacaoDoCooperado,
} from './autorizacao-cooperado-service';

/** The key of this page's filter. Doctors have another one for their own authorisations as members. */
const PRODUTO = 'cooperado';

@Component({
  selector: 'app-autorizacoes-cooperado',
  imports: [
    AtendimentoCardComponent,
    AtendimentoStatusComponent,
    CarregandoComponent,
    EsperaComponent,
    FalhaComponent,
    FichaComponent,
    FimDaListaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    NumeroCartaoPipe,
    SearchInputComponent,
    VazioComponent,
  ],
  templateUrl: './autorizacoes-cooperado-page.html',
})
export class AutorizacoesCooperadoPage {
  private readonly autorizacaoCooperadoService = inject(AutorizacaoCooperadoService);
  private readonly autorizacoesFiltroStoreService = inject(AutorizacoesFiltroStoreService);
  private readonly folhaService = inject(FolhaService);

  readonly titulo = input<string>();

  /**
   * The functions read the page's fields when tapped, which is why they may name `exibirAjuda`
   * before it is declared.
   */
  protected readonly acoes = [
    { icon: 'fal fa-question-circle', nome: 'Ajuda', fn: () => this.exibirAjuda.set(true) },
    { icon: 'fal fa-sliders-h', nome: 'Filtrar', fn: () => this.abrirFiltro() },
  ];
  protected readonly dia = formatarDia;
  protected readonly imagem = imagemDoTema;
  /**
   * One load serves `situacoes` and any other subscriber, and late ones get the last value again.
   */
  protected readonly modelStatus$ = inject(SituacoesAutorizacaoService)
    .listar()
    .pipe(shareReplay(1));
  /** Null if they could not be loaded. */
  protected readonly situacoes = opcional(this.modelStatus$, null);
  protected readonly busca = signal('');
  /**
   * Kept apart from the signals that show the sheets, so hiding a sheet doesn't by itself clear
   * the choice.
   */
  protected readonly detalhe = signal<AutorizacaoDoCooperado | undefined>(undefined);
  protected readonly exibirDetalhe = signal(false);
  protected readonly exibirProcedimentos = signal(false);
  protected readonly exibirAjuda = signal(false);
  /**
   * Undefined until the store has emitted, hence the fallback to an empty object wherever it is
   * read.
   */
  private readonly filtro = toSignal(this.autorizacoesFiltroStoreService.select(PRODUTO));
  /**
   * Two chosen situations give "Situação (2)". The period needs both dates, just as the request
   * does. An empty choice yields 0 or undefined, which the last step removes.
   */
  protected readonly chips = computed(() => {
    const { situacoes, dataInicio, dataFim } = this.filtro() ?? {};
    return [
      situacoes?.length && `Situação (${situacoes.length})`,
      dataInicio && dataFim && `${dataInicio} à ${dataFim}`,
    ].filter(Boolean);
  });
  /**
   * The params are read from signals, so a new filter or search text makes a new list. Twelve rows
   * are a page, and `exigirLista` is applied to each answer before it joins the list.
   */
  protected readonly lista = listaPaginada({
    params: () => ({ filtro: this.filtro() ?? {}, busca: this.busca() }),
    tamanho: 12,
    stream: ({ params, pagina }) =>
      this.autorizacaoCooperadoService
        .obterAutorizacoes(params.filtro, params.busca, pagina)
        .pipe(map(exigirLista)),
    // `guia` identifies a row, so it has to differ between authorisations.
    chave: ({ guia }) => guia,
  });
  /**
   * The key is undefined while the procedures are hidden or nothing is chosen. Showing them
   * supplies the `guia`, and with it the request.
   */
  protected readonly procedimentos = consultaPor(
    () => (this.exibirProcedimentos() ? this.detalhe()?.guia : undefined),
    (guia) => this.autorizacaoCooperadoService.obterProcedimentosPorAutorizacoes(guia),
  );

  /**
   * Coming back reloads the list with the filter as it stands. Creating the page clears the
   * filter, so a choice left in the store under this key doesn't narrow a list just opened.
   */
  constructor() {
    aoVoltar(() => this.lista.reload());
    this.limparFiltros();
  }

  protected limparFiltros(): void {
    this.autorizacoesFiltroStoreService.clearFiltroState(PRODUTO);
  }

  /**
   * Nothing is awaited or taken from the sheet: this page learns of a filter through the store
   * alone. The key passed must therefore be the one that `filtro` selects.
   */
  protected abrirFiltro(): void {
    void this.folhaService.abrir(() => Promise.resolve(FiltroAutorizacoesComponent), {
      produto: PRODUTO,
      opcaoPeriodo: 'inicio-fim',
      toastFiltroAplicado: true,
    });
  }
}
