/*
 * Draws the lists that `ListasService` derives, and decides when they are loaded again, marked as
 * read and followed. A session with a token, a return to the page and the refresh button start
 * `atualizar`, which loads the stored notifications before it asks for new ones; the offers of
 * relatives are checked separately. Results reach the view through the store and its signals, not
 * through return values. A tap gets its action from `DestinoDaNotificacaoService` and runs it
 * inside `abrir`, where a failure becomes a toast.
 */
import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { InfiniteScrollCustomEvent } from '@ionic/core';
import { filter, firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { semEsperarDemais } from '#core/http/consulta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { NotificacaoStore } from '#core/member/notificacao-store';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Notificacao } from '#core/models/notificacao';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarSocialService } from '../../../wellness/social/bem-estar-social-service';
import { CoachService } from '../../../wellness/social/coach-service';
import { temBemEstar } from '../../settings/tem-bem-estar';
import { NotificacaoService } from '../notificacao-service';
import { NotificationBarService } from '../notification-bar-service';
import { ConvitesService } from './convites-service';
import { DeletarNotificacaoComponent } from './deletar-notificacao-component';
import { DestinoDaNotificacaoService } from './destino-da-notificacao-service';
import { ListasService } from './listas-service';
import { NotificacaoItemComponent } from './notificacao-item-component';

/** How many rows are drawn at once, and how many more come each time while one scrolls. */
const PASSO = 40;

type Aba = 'vestra' | 'zad-iziro';

/** The member's notifications, in one list for the services and one for the wellness area. */
@Component({
  selector: 'app-notificacoes',
  imports: [
    CarregandoComponent,
    CustomSegmentComponent,
    DeletarNotificacaoComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    NotificacaoItemComponent,
    VazioComponent,
  ],
  templateUrl: './notificacoes-page.html',
  providers: [ListasService],
})
export class NotificacoesPage {
  private readonly bemEstarSocialService = inject(BemEstarSocialService);
  private readonly coachService = inject(CoachService);
  private readonly convitesService = inject(ConvitesService);
  private readonly destinoDaNotificacaoService = inject(DestinoDaNotificacaoService);
  private readonly notificacaoService = inject(NotificacaoService);
  private readonly notificacaoStore = inject(NotificacaoStore);
  private readonly toastDezevizService = inject(ToastDezevizService);
  /**
   * Provided by this component, so each page has its own instance, and rows that were only hidden
   * are forgotten with it.
   */
  protected readonly listas = inject(ListasService);

  protected readonly actions = [
    { icon: 'fal fa-redo font-size-16', label: '', fn: () => this.onRefresh() },
  ];
  protected readonly notificacaoEmptyImg = `assets/img/notificacao/notification-bell-${
    environment.theme === 'dezeviz' ? 'blue' : 'green'
  }.svg`;

  protected readonly comAbas = temBemEstar();
  private readonly escolhida = signal<Aba>('vestra');
  /**
   * Falls back to the first list if the tabs disappear while the other one is chosen.
   */
  protected readonly tab = computed(() => (this.comAbas() ? this.escolhida() : 'vestra'));
  /**
   * Wellness messages stay unread in the store until the page closes, so their badge needs its own
   * rule. With 3 new messages it shows 3, then 0 once the tab is open, and still 0 after a return
   * to the first tab.
   */
  protected readonly segmentOptions = computed(() => [
    opcao('vestra', 'Serviços Vestra', this.listas.vestraNaoLidas()),
    opcao(
      'zad-iziro',
      'Zad-Iziro',
      this.tab() === 'zad-iziro' || this.marcouNovasMensagensComoVistas()
        ? 0
        : this.listas.bemEstarNovas().length,
    ),
  ]);

  /**
   * Templates can't reach globals by themselves.
   */
  protected readonly Math = Math;
  /**
   * Starts again at `PASSO` whenever the tab changes.
   */
  protected readonly desenhadas = linkedSignal({ source: this.tab, computation: () => PASSO });
  /**
   * Paging over rows that are already in memory, hence the fixed status: only the number drawn
   * grows. With 100 rows it goes 40, 80, 120, and `hasMore` turns false at 120.
   */
  protected readonly rolagem = {
    status: () => 'resolved',
    hasMore: () => {
      const { vestra, bemEstarNovas, bemEstarAntigas } = this.listas;
      const todas =
        this.tab() === 'vestra'
          ? vestra().length
          : bemEstarNovas().length + bemEstarAntigas().length;
      return this.desenhadas() < todas;
    },
    next: (evento?: Event) => {
      this.desenhadas.update((antes) => antes + PASSO);
      // Ionic's infinite scroll stays in its loading state until it is told that the step is
      // complete.
      void (evento as InfiniteScrollCustomEvent | undefined)?.target.complete();
    },
  };

  /**
   * Becomes true as soon as the stored notifications are loaded, before the back end answers, and
   * stays true if that request fails.
   */
  protected readonly carregouDados = signal(false);
  protected readonly falhou = signal(false);
  private readonly viuOfertas = semEsperarDemais(this.listas.prontas);
  /**
   * Whether the first answer is still missing: until then the page can't say that there are no notifications.
   */
  protected readonly buscandoPrimeiras = computed(
    () =>
      this.tab() === 'vestra' &&
      (!this.viuOfertas() ||
        (this.atualizar.emCurso() && !this.falhou() && !this.listas.vestra().length)),
  );
  protected readonly notificacaoSelecionada = signal<Notificacao | undefined>(undefined);
  private readonly marcouNovasMensagensComoVistas = signal(false);
  /**
   * Ionic keeps a page alive below the one that covers it, so existing doesn't mean being seen.
   * The two `ionView` hooks keep this up to date.
   */
  private readonly aVista = signal(true);
  private readonly conteudo = viewChild(IonContent);

  constructor() {
    const eventLoggerService = inject(EventLoggerService);
    eventLoggerService.logPageView('notificacoes');
    if (environment.tenant === 'dezeviz') eventLoggerService.logScreenView('notificacoes_inicio');
    void inject(NotificationBarService).acessouIconNotificationBar();

    inject(AuthService)
      .currentUser.pipe(
        filter((atual) => !!atual?.token),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.atualizar());
    // `queryParams` emits on subscription, so the offers are checked at once, and again when the
    // parameters change. A check that is already running makes further calls return immediately.
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => void this.listas.subPermissoesPendentes());
    aoVoltar(() => {
      void this.atualizar();
      void this.listas.subPermissoesPendentes();
    });
    // If the member taps a push message while this page is on screen, the list loads again. Scroll to its top,
    // where the new notification appears.
    inject(Router)
      .events.pipe(
        filter((evento) => evento instanceof NavigationEnd),
        filter(
          ({ urlAfterRedirects }) =>
            this.aVista() && urlAfterRedirects.startsWith('/orbel/notificacoes'),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.conteudo()?.scrollToTop());
    // While the areas are still undefined, nothing passes the filter.
    inject(AreasAppStoreService)
      .select('areas')
      .pipe(
        filter((areas) => !!areas?.includes(AreaInternaApp.SEGURO_SAUDE)),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.convitesService.subAvaliacaoSaude());

    // Mark the notifications as read when the member sees the list.
    effect(() => {
      // A notification that arrives while the page is covered stays unread until the page is in
      // view again. Marking sets the count to 0, which ends the cycle of effect and store.
      if (this.carregouDados() && this.aVista() && this.listas.vestraNaoLidas()) {
        // `untracked` keeps signals that the store may read from becoming triggers of this effect.
        untracked(() => void this.notificacaoStore.markNotificationsRead('vestra'));
      }
    });
    // The wellness list waits for the end because it is split by `wasRead`: marking earlier would
    // move rows from the new ones to the old ones while the member reads.
    inject(DestroyRef).onDestroy(() => {
      if (this.listas.bemEstarNovas().length) {
        void this.notificacaoStore.markNotificationsRead('bemEstar');
      }
    });
  }

  ionViewWillEnter(): void {
    this.aVista.set(true);
  }

  ionViewWillLeave(): void {
    this.aVista.set(false);
  }

  protected tabChange(aba: unknown): void {
    this.escolhida.set(aba as Aba);
    if (aba === 'zad-iziro') this.marcarNovasMensagensBemEstarComoVistas();
  }

  /**
   * Does nothing while a refresh is running, so repeated taps don't repeat the requests for
   * wellness messages either.
   */
  protected onRefresh(): void {
    if (this.atualizar.emCurso()) return;
    if (this.listas.temBemEstar()) {
      void this.bemEstarSocialService.obterNovasMensagensNotificacao('false');
    }
    void this.atualizar();
    void this.listas.subPermissoesPendentes();
  }

  /**
   * Never rejects for a failed load, so callers can ignore the promise; they learn of it through
   * `falhou`. That is reset only on success: during a retry `buscandoPrimeiras` doesn't return to
   * the loading state because of the refresh.
   */
  protected readonly atualizar = umaVez(async () => {
    try {
      // Comes first so that stored notifications are there even if the request below fails.
      await this.notificacaoStore.onInitNotificacao();
      this.carregouDados.set(true);
      await firstValueFrom(this.notificacaoService.atualizarNotificacoes());
      this.falhou.set(false);
    } catch (erro) {
      console.warn('As notificações não foram atualizadas:', erro);
      this.falhou.set(true);
    }
  });

  protected onClickNotification(item: Notificacao): void {
    const acao = this.destinoDaNotificacaoService.obter(item);
    if (!acao) return;
    void this.abrir(item.identificador, async () => {
      const abriu = await acao();
      // Only a notification's own `function` leads to removal, as with the home's notices and the
      // offers; routes and links leave the row. An offer that answers `false` stays, whereas
      // undefined counts as followed. If the action throws, this line isn't reached.
      if (abriu !== false && acao === item.function) this.listas.tirar(item);
    });
  }

  /** `umaVez` recognises the notification by its id: marking it as read creates a new object. */
  protected readonly abrir = umaVez(
    async (_: Notificacao['identificador'], acao: () => unknown) => {
      try {
        await acao();
      } catch (erro) {
        deixarPassar(erro);
        console.warn('A notificação não abriu:', erro);
        this.toastDezevizService.showToast({
          color: 'danger',
          title: 'Não foi possível abrir agora',
          description: 'Tente novamente em alguns instantes.',
        });
      }
    },
  );

  private marcarNovasMensagensBemEstarComoVistas(): void {
    const novas = this.listas.bemEstarNovas();
    // Reports once in the life of the page. If there is nothing new yet, the flag stays false, and
    // a later visit to the tab can still report.
    if (!novas.length || this.marcouNovasMensagensComoVistas()) return;
    this.marcouNovasMensagensComoVistas.set(true);
    for (const { links, identificador } of novas) {
      // A message without links is skipped, but remains in the list of new ones.
      if (!links?.length) continue;
      // Each message has its own request, so one failure is only logged and doesn't stop the
      // others.
      this.coachService.postAlterarMensagem({ vista: true }, identificador, 'true').subscribe({
        error: (erro: unknown) => console.warn('A mensagem não foi marcada como vista:', erro),
      });
    }
  }
}

/**
 * A count of 0 hides the badge.
 */
function opcao(value: Aba, label: string, news: number) {
  return { value, label, badge: news, hasBadge: news > 0 };
}
