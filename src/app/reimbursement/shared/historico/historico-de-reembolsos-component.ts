import { Component, computed, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { map } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { type Recarregavel, consulta, consultaPor, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import type { Beneficiario } from '#core/models/beneficiario';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { EncherTelaDirective } from '#ui/controls/scroll/encher-tela-directive';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { DetalheDeSaudeComponent } from '../detalhe/detalhe-de-saude-component';
import {
  EsperaDosDadosComponent,
  estaoProntos,
} from '../espera-dos-dados/espera-dos-dados-component';
import { raizDaSaude } from '../raiz';
import {
  type FiltroHistoricoReembolso,
  type Origem,
  type Segmento,
  type Solicitacao,
  comSegurado,
} from '../reembolso';
import { CartaoDesconhecidoComponent } from '../cartao-desconhecido/cartao-desconhecido-component';
import { FiltroHistoricoComponent } from './filtro-historico-component';
import { LinhaDeSaude } from './linha-de-saude';
import {
  type FiltroReembolsoDezeviZaude,
  ReembolsoDezeviZaudeFiltroStoreService,
} from './reembolso-dezevi-zaude-filtro-store-service';
import { type Registro, RegistrosComponent, SEGMENTOS } from './registros-component';
import { nomeDoTipo, situacaoDaLista } from './situacao';

const POR_PAGINA = 6;

/** The history of health reimbursements and previews. The page puts the choice of the patient inside. */
@Component({
  selector: 'app-historico-de-reembolsos',
  imports: [
    CarregandoComponent,
    CustomSegmentComponent,
    DetalheDeSaudeComponent,
    EncherTelaDirective,
    EsperaDosDadosComponent,
    FalhaComponent,
    FiltroHistoricoComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonButton,
    IonContent,
    IonFooter,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    RegistrosComponent,
    SemPlanoComponent,
    CartaoDesconhecidoComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './historico-de-reembolsos-component.html',
  styles: ':host { display: contents }',
})
export class HistoricoDeReembolsosComponent extends ScreenViewPage {
  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  private readonly servico = inject(LinhaDeSaude).servico;
  private readonly store = inject(ReembolsoDezeviZaudeFiltroStoreService);

  readonly subtitulo = input.required<string>();
  /** The card whose requests are listed; nothing is listed until it is known. */
  readonly carteira = input.required<string | undefined>();
  readonly codFamilia = input('');
  /** The data that must be loaded before the app asks for the list. */
  readonly dados = input<readonly Recarregavel[]>([]);
  readonly inicial = input<Segmento | undefined>();
  readonly permitidos = input<readonly Segmento[]>(['reembolso', 'previa']);
  readonly pessoas = input<readonly Beneficiario[]>([]);
  /** HTML that explains each list. */
  readonly mensagens = input<Partial<Record<Segmento, string>>>({});
  readonly acoes = input<readonly HeaderAction[]>([]);
  /**
   * Whether the member may open the details of a request that was listed for these cards. If not, this function
   * tells them why.
   */
  readonly podeDetalhar = input<(reembolso: Solicitacao, cartoes: readonly string[]) => boolean>(
    () => true,
  );

  readonly solicitarReembolso = output<Origem>();
  readonly solicitarPrevia = output();

  private readonly folhaDoFiltro = viewChild.required(FiltroHistoricoComponent);
  private readonly folhaDoDetalhe = viewChild.required(DetalheDeSaudeComponent);

  protected readonly raiz = raizDaSaude();
  protected readonly semPessoa = computed(() => !this.carteira() && this.falhaDaSelecao.tentar());
  protected readonly seguradora = ehSeguradora();
  protected readonly pronto = computed(() => estaoProntos(this.dados()));
  protected readonly falhou = computed(() =>
    this.dados().some((recurso) => recurso.status() === 'error'),
  );
  protected readonly opcoes = computed(() =>
    SEGMENTOS.filter(({ value }) => this.permitidos().includes(value)).map((opcao) => ({
      ...opcao,
    })),
  );
  private readonly escolhido = linkedSignal(() => this.inicial() ?? 'reembolso');
  protected readonly segmento = computed(() =>
    this.permitidos().includes(this.escolhido())
      ? this.escolhido()
      : (this.permitidos()[0] ?? this.escolhido()),
  );

  private readonly filtros = toSignal(this.store.state, { requireSync: true });
  private readonly filtro = computed(() => this.filtros()[this.segmento()]);
  /** The people in the filter who are on the selected plan: the member may have selected another plan since. */
  private readonly pessoasDoFiltro = computed(() =>
    this.pessoas().filter(({ numeroCarteira }) =>
      this.filtro().beneficiarios?.includes(numeroCarteira),
    ),
  );

  private readonly tipos = consulta(() => this.servico.getTiposProcedimento());
  private readonly listaDeSituacoes = consultaPor(this.segmento, (segmento) =>
    segmento === 'previa'
      ? this.servico.getSituacoesPrevia()
      : this.servico.getSituacoesReembolso(),
  );
  protected readonly situacoes = computed(() => listaDe(this.listaDeSituacoes));

  private readonly pedido = computed(
    () => {
      const carteira = this.carteira();
      if (!carteira || !this.pronto()) return undefined;
      const escolhidas = this.pessoasDoFiltro().map(({ numeroCarteira }) => numeroCarteira);
      const { periodo = null, situacoes = [] } = this.filtro();
      return {
        segment: this.segmento(),
        periodo,
        situacoes,
        beneficiarios: escolhidas.length ? escolhidas : [carteira],
      };
    },
    { equal: (um, outro) => JSON.stringify(um) === JSON.stringify(outro) },
  );

  protected readonly lista = listaPaginada({
    params: this.pedido,
    tamanho: POR_PAGINA,
    stream: ({ params, pagina }) => {
      const filtro: FiltroHistoricoReembolso = {
        ...params,
        search: '',
        page: pagina,
        pageSize: POR_PAGINA,
        orderDirection: 'DESC',
        orderBy: 'dataCriacao',
        tiposAtendimento: [],
      };
      const listar = params.segment === 'previa' ? 'getPreviasReembolso' : 'getReembolsos';
      return this.servico[listar](filtro, this.codFamilia()).pipe(
        map((resposta) =>
          exigirLista(resposta).map((solicitacao) => ({
            solicitacao: comSegurado(solicitacao),
            pedido: params,
          })),
        ),
      );
    },
    chave: ({ solicitacao }) => solicitacao.numero,
  });

  /** Only the rows that were loaded for the current choice of person, list and filter. */
  protected readonly registros = computed(() =>
    this.lista
      .value()
      .filter(({ pedido }) => pedido === this.pedido())
      .map(({ solicitacao }) => ({
        solicitacao,
        numero: solicitacao.numero,
        titulo: nomeDoTipo(
          listaDe(this.tipos),
          solicitacao.codigoTratamento,
          solicitacao.nomeTratamento,
        ),
        data: solicitacao.dataCriacao,
        paciente: solicitacao.segurado.pessoa.nome,
        situacao: situacaoDaLista(
          this.situacoes(),
          solicitacao.codigoSituacao,
          solicitacao.nomeSituacao,
        ),
      })),
  );

  protected readonly chips = computed(() => {
    const { periodo, situacoes = [] } = this.filtro();
    const nomes = (lista: readonly { nome: string }[]) =>
      lista.map(({ nome }) => StringUtils.toTitleCase(nome)).join(', ');
    const marcadas = this.situacoes().filter(({ valor }) =>
      situacoes.some((codigo) => mesmoCodigo(codigo, valor)),
    );
    return [
      { texto: nomes(this.pessoasDoFiltro()), sem: { beneficiarios: [] } },
      { texto: situacoes.length ? nomes(marcadas) || 'Situação' : '', sem: { situacoes: [] } },
      { texto: periodo ?? '', sem: { periodo: null } },
    ].filter(({ texto }) => texto);
  });

  protected readonly actions = computed((): HeaderAction[] => [
    ...this.acoes(),
    {
      icon: 'fal fa-sliders-h',
      nome: 'Filtrar',
      news: this.chips().length,
      fn: () => this.folhaDoFiltro().abrir(this.filtro()),
    },
  ]);

  constructor() {
    super();
    this.registrerScreenView('historico_reembolso_saude_SV');
    aoVoltar(() => this.lista.reload());
  }

  protected segmentChange(segmento: unknown): void {
    if (segmento === this.segmento()) return;
    this.escolhido.set(segmento as Segmento);
    this.eventLogger.log(
      `click_historico_${segmento === 'previa' ? 'previa_' : ''}reembolso_saude_SV`,
    );
  }

  protected filtrar(mudanca: FiltroReembolsoDezeviZaude): void {
    this.store.setFiltroState(this.segmento(), { ...this.filtro(), ...mudanca });
  }

  protected limparFiltro(): void {
    this.store.clearFiltroState(this.segmento());
  }

  protected abrirModalDetalhes({
    solicitacao,
    titulo,
    situacao,
  }: Registro & { solicitacao: Solicitacao }): void {
    if (this.segmento() === 'previa')
      this.eventLogger.log('click_detalhar_previa_reembolso_saude_SV');
    else if (!this.podeDetalhar()(solicitacao, this.pedido()?.beneficiarios ?? [])) return;
    this.folhaDoDetalhe().abrir({
      segmento: this.segmento(),
      numero: solicitacao.numero,
      codFamilia: this.codFamilia(),
      titulo,
      situacao,
    });
  }
}
