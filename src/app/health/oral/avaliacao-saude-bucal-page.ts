/*
 * Shows the member's assessment and reacts when the chat sends them back. The greeting and the
 * titled results are derived from one request, while a second request reads the latest assessment.
 * A link from outside can open the page, which ngOnInit handles, or arrive while it is open, which
 * the router subscription handles. Both ways end in lerUltimaAvaliacao, which opens the dentist
 * search, offers the survey or does nothing more.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { switchMap } from 'rxjs';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { consulta } from '#core/http/consulta';
import { dadosOuNada, exigirDados } from '#core/http/dados-da-resposta';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService, type Registros, caminhoDe } from '#core/navigation/navegacao-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ExpandAtendimentoCardComponent } from '#ui/display/cards/expand-atendimento-card/expand-atendimento-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AvaliacaoSaudeBucalService } from './avaliacao-saude-bucal-service';
import { OdontoService } from '../../lines/dental/odonto-service';
import { AtalhoComponent } from '../shared/atalho-component';
import { AcoesDaLiselService } from './acoes-da-lisel-service';
import { type AvaliacaoBucal, type UltimaAvaliacaoBucal, falaDaLisel } from './avaliacao-bucal';
import { OnboardingLiselService } from './onboarding-lisel-service';

/**
 * The order here is the order of the results on the page. The keys must match those of
 * HistoricoBucal.
 */
const CONDICOES = [
  ['carie', 'Índice de Cárie'],
  ['doencaGengiva', 'Doença da Gengiva'],
  ['erosaoDental', 'Erosão Dental'],
] as const;

/**
 * The page of Lisel, the virtual dental consultant: the member's oral health by their own answers, and what to
 * do next.
 */
@Component({
  selector: 'app-avaliacao-saude-bucal',
  imports: [
    AtalhoComponent,
    EsperaComponent,
    ExpandAtendimentoCardComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './avaliacao-saude-bucal-page.html',
  styleUrl: './avaliacao-saude-bucal-page.scss',
  host: { line: 'odonto' },
})
export class AvaliacaoSaudeBucalPage implements OnInit {
  private readonly avaliacaoService = inject(AvaliacaoSaudeBucalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);
  private readonly odontoService = inject(OdontoService);
  private readonly onboardingLiselService = inject(OnboardingLiselService);
  private readonly areas = areasDoMembro();

  /** Set if a link from outside the app has opened the page. */
  readonly linkExterno = input<unknown>();

  protected readonly acoes = inject(AcoesDaLiselService);
  protected readonly possuiProdutoOdonto = computed(() =>
    this.areas()?.includes(AreaInternaApp.ODONTO),
  );
  protected readonly avaliacao = consulta(
    () => this.avaliacaoService.getAvaliacao<AvaliacaoBucal>(),
    exigirDados,
  );
  /**
   * Without a value, the history is undefined and the text is the one for a member who hasn't
   * answered the questionnaires.
   */
  protected readonly textoFalaLisel = computed(() =>
    falaDaLisel(this.avaliacao.value()?.historico),
  );
  /**
   * A condition without a result returns an empty array, which flatMap drops. With a result for
   * carie and null for the other two, the list has one entry, titled "Índice de Cárie".
   */
  protected readonly resultados = computed(() =>
    CONDICOES.flatMap(([condicao, titulo]) => {
      const resultado = this.avaliacao.value()?.historico?.[condicao];
      return resultado ? { ...resultado, titulo } : [];
    }),
  );
  protected readonly localizacaoLisel = signal<string | null | undefined>(undefined);
  protected readonly createWidget = signal(false);
  /**
   * When the selected categories change, switchMap drops the answer still pending for the earlier
   * ones, so old news can't replace newer news.
   */
  protected readonly noticias = toSignal(
    inject(NewsStoreService)
      .select('selectedCategories')
      .pipe(switchMap((categorias) => dadosOuNada(this.newsService.getNews([...categorias], 1)))),
  );

  constructor() {
    void inject(ArmazenamentoService).set('acessouAvaliacaoChatbot', true);
    // Must be called in the constructor, because inject and takeUntilDestroyed inside it need the
    // injection context. The assessment is reloaded too, as the chat may have changed the answers.
    this.aoReceberOutroLink(() => {
      this.avaliacao.reload();
      void this.lerUltimaAvaliacao(true);
    });
  }

  /**
   * The start waits for ngOnInit because the linkExterno input has no value yet in the
   * constructor.
   */
  ngOnInit(): void {
    void this.comecar();
  }

  protected abrir(rota: string): void {
    void this.navegacaoService.avancar(rota);
  }

  private async comecar(): Promise<void> {
    // The navigation to the slides isn't awaited, so the latest assessment is read in either case.
    if (!(await this.onboardingLiselService.jaAcessou()))
      this.abrir('/produtos/onboarding-funcionalidade-lisel');
    // Any value of the input counts as an outside link, even an empty string.
    await this.lerUltimaAvaliacao(this.linkExterno() !== undefined);
  }

  /** Runs `acao` when another link leads to this page while it is open: the chat ends with such a link. */
  private aoReceberOutroLink(acao: () => void): void {
    const router = inject(Router);
    // The id of the navigation that is opening this page. Its own NavigationEnd comes after the
    // subscription and must be ignored, or the first link would be handled twice: here and in
    // comecar.
    const abertura = router.currentNavigation()?.id;
    router.events.pipe(takeUntilDestroyed()).subscribe((evento) => {
      if (!(evento instanceof NavigationEnd) || evento.id === abertura) return;
      // The event itself doesn't carry the info, so it is read from the navigation that is just
      // ending.
      const registros = router.currentNavigation()?.extras.info as Registros | undefined;
      if (caminhoDe(evento.url) === '/produtos/avaliacao-saude-bucal' && registros?.linkExterno)
        acao();
    });
  }

  private async lerUltimaAvaliacao(viaLinkExterno: boolean): Promise<void> {
    const aqui = marcarLugar();
    const ultima = await dadosOuNada(
      this.avaliacaoService.getUltimaAvaliacao<UltimaAvaliacaoBucal>(...SEM_AVISOS),
    );
    // The place is stored however the page was opened. Only the follow-up below depends on an
    // outside link.
    this.localizacaoLisel.set(ultima?.localizacao);
    if (!ultima || !viaLinkExterno || !aqui()) return;

    // Compared in lower case, so "Indicação" opens the dentist search, and "Cárie" or "Doença de
    // gengiva" leads to the survey. Other values, or none, do nothing.
    const desfecho = ultima.ultimaAvaliacao?.toLowerCase();
    if (desfecho === 'indicação') await this.acoes.buscarDentistas(ultima);
    else if (desfecho === 'cárie' || desfecho === 'doença de gengiva')
      await this.oferecerPesquisa();
  }

  private async oferecerPesquisa(): Promise<void> {
    const aqui = marcarLugar();
    const familias = await dadosOuNada(this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS));
    // createWidget is checked after the wait and set with no wait in between. If two links arrive
    // close together, the second call finds it true and adds no second widget.
    if (!aqui() || this.createWidget() || !this.acoes.temPesquisa(familias ?? [])) return;
    this.createWidget.set(true);
    this.acoes.createSoluCXWidget();
  }
}
