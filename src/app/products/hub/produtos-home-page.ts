/*
 * Builds the hub from two independent sources: the member's own lines and the broker's offers. The
 * member's cards pass through `conferencia`, which asks the back end about the dental line, then
 * through `conferidos`, which applies the answers, and end in `produtCards`, which bridges the
 * time of a reload. `falta` looks at both ends of that path to tell whether something may be
 * missing. The offers are loaded apart, so they don't hold up the member's cards.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, catchError, combineLatest, map, of } from 'rxjs';

import { ehFaculdade, environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Resposta } from '#core/http/api-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso } from '#core/http/consulta';
import { dadosOuNulo, enquantoDemora, exigirLista, semSegurar } from '#core/http/dados-da-resposta';
import { naoRespondeu } from '#core/http/desfecho';
import { temPaginasDoRamo } from '#core/member/linhas-do-app';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { ProdutosProductCardComponent } from '#ui/display/cards/produtos-product-card/produtos-product-card-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { PlanosQueFaltamComponent } from '#ui/display/estados/planos-que-faltam/planos-que-faltam-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { semBarraDeAbas } from '#ui/display/tabs/tabs-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { CartaoBloqueadoDezeviZaudeStore } from '../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { chavesDoApp } from '../chaves-do-app';
import { linhasDoMembro } from '../linhas-do-membro';
import { CARD_ODONTO, type ProdutoCard } from '../produto-card';
import { ProdutosService } from '../produtos-service';
import { AdquirirCardComponent } from './adquirir-card-component';
import { cardsDoHub, eventoDoClique } from './cards-do-hub';
import { ofertasDoHub } from './ofertas-do-hub';

/**
 * Shown in the info modal when the app's texts have none under `textoModalProdutos`.
 */
const DUVIDAS =
  '<p><b>Portal do Cliente:</b> Alguns serviços relacionados aos seus produtos estão disponíveis apenas no Portal do Cliente no seu navegador web. Em breve, atualizações do aplicativo serão disponibilizadas com novas funcionalidades.</p>' +
  '<p><b>Compra:</b> Se você adquiriu recentemente um produto e ele não apareceu na área de Produtos, basta aguardar o processamento da compra e em breve aparecerá.</p>';

/** The product lines that the member has, and those that the broker offers. */
@Component({
  selector: 'produtos-home',
  imports: [
    AdquirirCardComponent,
    CarregandoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    PlanosQueFaltamComponent,
    ProdutosProductCardComponent,
    VazioComponent,
  ],
  templateUrl: './produtos-home-page.html',
})
export class ProdutosHomePage {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly produtosService = inject(ProdutosService);
  private readonly chave = chavesDoApp();

  /**
   * `||` rather than `??`, so that an empty text also gives way to the default.
   */
  protected readonly labelByTenant = computed(
    () => this.chave('homeMenuTextoProdutos') || 'Produtos',
  );
  private readonly semBarra = semBarraDeAbas();
  protected readonly exibirVoltar = computed(() => ehFaculdade() || this.semBarra());
  protected readonly actions = [{ icon: 'fal fa-info-circle', fn: () => this.abrirInfo() }];

  protected readonly linhas = linhasDoMembro();
  /** If one of these requests fails or takes too long, the member still sees all their products. */
  protected readonly conferencia = recurso({
    // There is nothing to ask while the cards are missing or when the app has no pages for the
    // dental line. `conferidos` then works without answers.
    params: () => (temPaginasDoRamo(AreaInternaApp.ODONTO) ? this.linhas.cards() : undefined),
    stream: ({ params: cards }) => {
      const pagos = listaOuNada(
        this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS),
      );
      // combineLatest gives no result until each of its three sources has emitted, and a new one
      // whenever any of them emits again. So the slowest source sets the pace, and a tenant
      // without segments needs `of(null)` instead of a source that stays silent.
      return combineLatest({
        familias: listaOuNada(
          semSegurar(this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS)),
        ),
        // A member who only pays for others has nothing else on this page: wait.
        pagos: cards.length ? enquantoDemora(pagos, undefined) : pagos,
        segmentos:
          environment.tenant === 'dezeviz'
            ? dadosOuNulo(semSegurar(this.configuracaoService.obterSegmentosExibidosTelaProdutos()))
            : of(null),
      });
    },
  });
  /**
   * Undefined until the cards are there and the first check is over. That keeps a card from
   * appearing and then vanishing again.
   */
  private readonly conferidos = computed(() => {
    const cards = this.linhas.cards();
    if (!cards || this.conferencia.status() === 'loading') return undefined;
    const { familias, pagos, segmentos } = this.conferencia.value() ?? {};
    // The dental card is dropped only if both requests answered and there is no family. With
    // `familias` [] and `pagos` [] it goes. With `familias` [] and `pagos` undefined it stays,
    // since nobody knows yet whether the member pays for others. With one entry in `pagos` it is
    // replaced by the card at the end of the list.
    return cardsDoHub(cards, {
      odontoInativo: this.linhas.inativa(TipoPlataforma.Odonto),
      segurosInativos: this.linhas.inativa(TipoPlataforma.Vozodiz),
      semCarteiraOdonto: familias?.length === 0 && !!pagos,
      pagaOdontoDeOutros: !!pagos?.length,
      segmentos,
    });
  });
  /** Products that are already shown stay while they are loaded and checked anew. */
  protected readonly produtCards = linkedSignal<
    ProdutoCard[] | undefined,
    ProdutoCard[] | undefined
  >({
    source: this.conferidos,
    // An empty new list is taken as it is, because `??` skips only null and undefined. An old
    // empty list is not kept: while a new check runs, the result is undefined, not "no products".
    computation: (novos, antes) => novos ?? (antes?.value?.length ? antes.value : undefined),
  });
  /**
   * True if the member may pay for dental plans of others that are not shown. Most members pay for nobody. So if
   * nothing of the dental line could be loaded, such as without network, only those who see no product are told.
   */
  protected readonly falta = computed(() => {
    // A `pagos` of null means that the back end refused, which is an answer, so nothing is
    // missing. With `pagos` undefined, a page without cards gives true. A page with cards gives
    // true only if the families were loaded and no dental card is among them.
    const conferido = this.conferencia.value();
    const cards = this.produtCards();
    if (!conferido || !cards || conferido.pagos !== undefined) return false;
    const temOdonto = cards.some(({ value }) => value === CARD_ODONTO.value);
    return !cards.length || (conferido.familias !== undefined && !temOdonto);
  });
  protected readonly cartaoBloqueado = toSignal(
    inject(CartaoBloqueadoDezeviZaudeStore).select('cartaoBloqueado'),
  );

  private readonly ofertas = recurso({
    // `|| undefined` turns false into "no parameters", so the offers are asked for only if the
    // member's lines include the broker.
    params: () => this.linhas.comCorretora() || undefined,
    stream: () => dadosOuNulo(this.produtosService.obterOfertasProdutos()),
  });
  protected readonly adquirirCards = computed(() => {
    // The value may be missing or null, for instance before the answer comes. Without an array
    // there are no offers to join, and the list is empty.
    const ofertas = this.ofertas.value();
    return ofertasDoHub(Array.isArray(ofertas) ? ofertas : []);
  });
  protected readonly imagemVazia = `assets/img/2020/cartao-virtual/Card-${
    environment.theme === 'dezeviz' ? 'blue' : 'green'
  }.svg`;

  constructor() {
    this.eventLoggerService.logPageView('produtos-home');
    // Nothing else on the page loads these again after a failure.
    aoVoltar(() => {
      // An empty list is truthy and counts as an answer, so it isn't asked for again.
      if (!this.ofertas.value()) this.ofertas.reload();
      if (this.falta()) this.conferencia.reload();
    });
  }

  /**
   * The card that `cardsDoHub` adds for a member who only pays for others carries
   * `responsavelFinanceiro`. It travels as the text "true", which the dental home compares with;
   * other cards get no parameter.
   */
  protected abrir({ title, rota, responsavelFinanceiro }: ProdutoCard): void {
    this.eventLoggerService.log(eventoDoClique('produto', title));
    void this.navegacaoService.avancar(rota, {
      queryParams: responsavelFinanceiro ? { responsavelFinanceiro: 'true' } : {},
    });
  }

  private abrirInfo(): void {
    void this.modalService.presentModal({
      title: this.chave('tituloModalProdutos') || 'Tire suas dúvidas',
      description: this.chave('textoModalProdutos') || DUVIDAS,
    });
  }
}

/**
 * Undefined if the back end gives no answer, null if it refuses: it may do so for members who have nothing to do
 * with the dental line.
 */
function listaOuNada<T>(resposta: Resposta<T[]>): Observable<T[] | null | undefined> {
  // `exigirLista` stands before catchError, so an error thrown there is turned into a value as
  // well. An error that got through would end the whole combineLatest and take the other two
  // answers with it.
  return resposta.pipe(
    map(exigirLista),
    catchError((erro: unknown) => of(naoRespondeu(erro) ? undefined : null)),
  );
}
