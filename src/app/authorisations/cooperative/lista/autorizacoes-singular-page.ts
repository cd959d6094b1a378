import { Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map, shareReplay } from 'rxjs';

import { SituacoesAutorizacaoService } from '#core/cms/situacoes-autorizacao-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { deixarLivreDurante } from '#core/http/loader-service';
import { AutorizacoesFiltroStoreService } from '#core/member/autorizacoes-filtro-store-service';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar, estaAVista } from '#core/navigation/ao-voltar';
import { textoDe } from '#core/text/texto';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { AtendimentoCardComponent } from '#ui/display/cards/atendimento-card/atendimento-card-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FiltroAplicadoComponent } from '#ui/display/filtro-aplicado/filtro-aplicado-component';
import { FiltroAutorizacoesComponent } from '#ui/overlays/filtro-autorizacoes/filtro-autorizacoes-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AutorizacaoService } from '../../autorizacao-service';
import type { AutorizacaoSingular } from '../../autorizacao-singular';
import { AutorizacaoAjudaModalComponent } from '../../shared/autorizacao-ajuda-modal-component';
import { CarteiraComAcesso } from '../carteira-com-acesso';
import {
  type ConfiguracoesDeAutorizacao,
  PRODUTO_SINGULAR,
  configuracoesDeAutorizacao,
  temGuiaPdf,
} from '../configuracoes-de-autorizacao';
import { GuiaService } from '../guia-service';
import { ResumoDaAutorizacaoComponent } from './resumo-da-autorizacao-component';

/** The authorisations of the selected person of a cooperative's plan. */
@Component({
  selector: 'app-autorizacoes-singular',
  imports: [
    AtendimentoCardComponent,
    CarregandoComponent,
    FalhaComponent,
    FiltroAplicadoComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SearchInputComponent,
    SemPlanoComponent,
    VazioComponent,
  ],
  templateUrl: './autorizacoes-singular-page.html',
  host: { line: 'plano' },
})
export class AutorizacoesSingularPage {
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly filtroStore = inject(AutorizacoesFiltroStoreService);
  private readonly folhaService = inject(FolhaService);
  protected readonly guiaService = inject(GuiaService);

  readonly titulo = input<string>();
  /** The page's settings. Links pass them under either of these two names. */
  readonly configuracoes = input<string | ConfiguracoesDeAutorizacao>();
  readonly configuracao = input<string>();
  /** The number of the guide that the list is searched for at first. */
  readonly numeroGuia = input<string>();
  readonly defaultHref = input<string>();

  private readonly filtro = toSignal(this.filtroStore.select(PRODUTO_SINGULAR));

  protected readonly chaves = configuracoesDeAutorizacao(
    () => this.configuracoes() ?? this.configuracao(),
  );
  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  protected readonly carteira = new CarteiraComAcesso(TipoFuncionalidade.ConsultaDeAutorizacoes);
  private readonly situacoesService = inject(SituacoesAutorizacaoService);
  protected readonly modelStatus$ = this.situacoesService.listar().pipe(shareReplay(1));
  protected readonly busca = linkedSignal(() => String(this.numeroGuia() ?? ''));
  protected readonly temGuiaPdf = temGuiaPdf;

  protected readonly lista = listaPaginada({
    params: () => {
      const carteira = this.carteira.numero();
      const { periodo, situacoes = [] } = this.filtro() ?? {};
      if (!carteira) return undefined;
      return {
        busca: this.busca().trim() || undefined,
        beneficiarios: [carteira],
        periodo: Number(periodo?.slice(0, 4) ?? 0),
        situacao: situacoes.map(({ model }) => model.valor),
      };
    },
    stream: ({ params, pagina }) =>
      this.autorizacaoService.obterAutorizacoes({ ...params, pagina }).pipe(
        map(exigirLista),
        map((autorizacoes) =>
          autorizacoes.map((autorizacao) => ({ autorizacao, de: params.beneficiarios[0] })),
        ),
      ),
    tamanho: 12,
    chave: ({ autorizacao }) => autorizacao.guia,
  });
  /**
   * The back end filters by `status`, which several states of `codigoStatusExibicao` share: filter by those
   * here.
   */
  private readonly estadosFinos = computed(() =>
    this.chaves().permitirFiltroPersonalizado
      ? (this.filtro()?.situacoes ?? []).map(({ model }) => textoDe(model.codigo))
      : [],
  );
  /** Leaves out the authorisations of a person who was selected before. */
  protected readonly autorizacoes = computed(() => {
    const estados = this.estadosFinos();
    return this.lista
      .atuais()
      .flatMap(({ autorizacao, de }) => (de === this.carteira.numero() ? [autorizacao] : []))
      .filter(
        ({ codigoStatusExibicao }) =>
          !estados.length || estados.includes(textoDe(codigoStatusExibicao)),
      );
  });
  /**
   * The states that the badges show. If they can't be loaded, the page offers to try again: the badges have no
   * button for that.
   */
  protected readonly situacoes = recurso({
    params: () =>
      this.autorizacoes().length ? !!this.chaves().permitirFiltroPersonalizado : undefined,
    stream: ({ params: finas }) =>
      finas ? this.situacoesService.listar(finas) : this.modelStatus$,
  });

  protected readonly filtrados = computed(() => {
    const { periodo, situacoes = [] } = this.filtro() ?? {};
    return [...(periodo ? [periodo.slice(0, 4)] : []), ...situacoes.map(({ label }) => label)];
  });
  protected readonly temPendencia = computed(
    () =>
      this.chaves().exibirAnexarDocumentos &&
      this.autorizacoes().some(({ quantidadeAnexosPendentes }) => quantidadeAnexosPendentes),
  );
  protected readonly acoes = computed((): HeaderAction[] => [
    {
      icon: 'fal fa-question-circle',
      nome: 'Situações de Autorização',
      fn: () => this.abrirAjuda(),
    },
    {
      icon: 'fal fa-sliders-h',
      nome: 'Filtrar',
      news: this.filtrados().length,
      fn: () => this.abrirFiltro(),
    },
  ]);

  constructor() {
    effect(() => {
      // The filter of an earlier visit could hide the guide that a protocol leads to.
      if (this.numeroGuia()) this.limparFiltro();
    });
    aoVoltar(() => this.lista.reload());
    inject(EventLoggerService).log('solicitar_autorizacao');
    deixarLivreDurante(estaAVista());
  }

  protected limparFiltro(): void {
    this.filtroStore.clearFiltroState(PRODUTO_SINGULAR);
  }

  protected abrirModalDetalhe(autorizacao: AutorizacaoSingular): void {
    void this.folhaService.abrir(() => Promise.resolve(ResumoDaAutorizacaoComponent), {
      autorizacao,
      configuracoes: this.chaves(),
      statusList: this.modelStatus$,
    });
  }

  private abrirAjuda(): void {
    void this.folhaService.abrir(() => Promise.resolve(AutorizacaoAjudaModalComponent), {
      produto: 'Plano de Saúde',
      statusList: this.modelStatus$,
    });
  }

  private abrirFiltro(): void {
    void this.folhaService.abrir(() => Promise.resolve(FiltroAutorizacoesComponent), {
      produto: PRODUTO_SINGULAR,
      permitirFiltroPersonalizado: !!this.chaves().permitirFiltroPersonalizado,
    });
  }
}
