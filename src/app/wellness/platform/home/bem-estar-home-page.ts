/*
 * Ties together the parts of the wellness home around one reload method. Opening the page runs the
 * background entry tasks; coming back to it, pulling it down or a new update date in the store
 * then calls recarregar. That method refreshes the child components through their view queries,
 * the page's own score, and, through HomepageService, the score that others follow. The chosen day
 * lives in a signal here, and the score is read for it at each load.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { filter, finalize, skip } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { NotificacaoStore } from '#core/member/notificacao-store';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { enderecoDoPerfil } from '#core/navigation/endereco-da-home';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { hoje } from '#core/text/dia';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { MainHeaderComponent } from '#ui/display/headers/main-header/main-header-component';
import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { BemEstarGraficoPontuacaoSaudeComponent } from '../../shared/score/bem-estar-grafico-pontuacao-saude-component';
import { BemEstarHealthscoreHeaderComponent } from '../../shared/score/bem-estar-healthscore-header-component';
import { verificarAppleSaude } from '../apple-saude/verificar-apple-saude';
import { ContagensComponent } from './contagens-component';
import { EntradaNoBemEstarService } from './entrada-no-bem-estar-service';
import { HomepageService } from './homepage-service';
import { PilaresComponent } from './pilares-component';
import { ResumoDoDiaComponent } from './resumo-do-dia-component';

/** The first tab of the wellness area: the score, its pillars and the figures of a day. */
@Component({
  selector: 'zad-iziro-home',
  imports: [
    BemEstarGraficoPontuacaoSaudeComponent,
    BemEstarHealthscoreHeaderComponent,
    ContagensComponent,
    FalhaComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    MainHeaderComponent,
    PilaresComponent,
    ResumoDoDiaComponent,
    SlidesComponent,
  ],
  templateUrl: './bem-estar-home-page.html',
  styles: `
    section {
      --altura-do-grafico: 168px;

      display: grid;
      grid-template-columns: 100%;
      align-content: center;
      min-height: 196px;
    }

    .ui-chips {
      justify-content: center;
      margin-top: var(--space-2);
    }
  `,
  host: { line: 'bemestar' },
})
export class BemEstarHomePage {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly homepageService = inject(HomepageService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly notificacoes = toSignal(inject(NotificacaoStore).select('notificacoes'));

  private readonly contagens = viewChild(ContagensComponent);
  private readonly resumo = viewChild(ResumoDoDiaComponent);
  /**
   * Typed by the one method used here, so the query depends on no concrete class.
   */
  private readonly grafico = viewChild<{ onRefresh(): void }>('grafico');
  /**
   * Set by the first pull; until then the loads of the score have no spinner to end.
   */
  private refresher?: RefresherCustomEvent['target'];

  protected readonly plataforma = TipoPlataforma.BemEstar;
  protected readonly slide = signal(0);
  protected readonly currentDay = signal(hoje());
  /** Choosing another day loads only the figures of that day. Its score is read when the page loads again. */
  protected readonly pontuacao = recurso({
    // finalize runs on success, on failure and on cancellation, so the pull-down spinner ends in
    // each case.
    stream: () =>
      this.homepageService
        .obterPontuacao(this.currentDay())
        .pipe(finalize(() => void this.refresher?.complete())),
  });
  /**
   * The score is read through valorDe, since the value() of an Angular resource throws while it is
   * in error.
   */
  protected readonly pontuacoes = computed(() => valorDe(this.pontuacao));

  /**
   * Counts the unread notifications: of three with one read, news is 2. It is undefined, not 0, as
   * long as the store has given no list.
   */
  protected readonly actions = computed<HeaderAction[]>(() => [
    {
      icon: 'fal fa-bell',
      news: this.notificacoes()?.filter(({ wasRead }) => !wasRead).length,
      fn: () => this.navegacaoService.avancar('/orbel/notificacoes'),
    },
    { icon: 'fal fa-user-circle', fn: () => this.navegacaoService.avancar(enderecoDoPerfil()) },
  ]);

  constructor() {
    inject(EntradaNoBemEstarService).iniciar();
    // The first call returns the function that the second one runs.
    verificarAppleSaude()();
    aoVoltar(() => this.recarregar());
    inject(BemEstarStore)
      .select('lastUpdatedDate')
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.recarregar());
  }

  /** Leads to the app's main home, which shows the other tabs of the header. */
  protected sair(idPlataforma: TipoPlataforma): void {
    void this.navegacaoService.abrirComoRaiz('/orbel/home', { queryParams: { idPlataforma } });
  }

  protected puxar({ target }: RefresherCustomEvent): void {
    // Stored before the reload starts, since the finalize of the score uses it to end the spinner.
    this.refresher = target;
    // Comes before recarregar, so the new requests start after the API service has been told to
    // drop its earlier reads.
    this.bemEstarApi.esquecerLeituras();
    this.recarregar();
  }

  /**
   * The child queries are undefined until their components are rendered, hence the optional calls.
   * The summary goes first because its reload can move its day on after midnight, and the score
   * reads currentDay when it loads. The last step makes acompanharPontuacaoDeHoje request today's
   * score again.
   */
  protected recarregar(): void {
    this.resumo()?.recarregar();
    this.contagens()?.recarregar();
    this.grafico()?.onRefresh();
    this.pontuacao.reload();
    this.homepageService.recargas.next();
  }
}
