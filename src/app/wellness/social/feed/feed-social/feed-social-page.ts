/*
 * Shows the social feed as a list that is read page by page, with cards for first steps below it
 * while it is short. The list is read again on pull to refresh and through `aoVoltar`. Between
 * those reads, an activity reported as removed in `BemEstarStore` is taken out of the loaded list
 * without a request. The page also watches `RouteStore` to scroll back to the top when its own
 * route is announced. Both subscriptions end with the component.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { skip } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { BemEstarApiService } from '../../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../../shared/gateway/bem-estar-store';
import { Atividade } from '../../../shared/gateway/modelos';
import { RouteStore } from '../../../shared/route-store';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import { BemEstarActivityFeedCardComponent } from '../activity-feed-card/bem-estar-activity-feed-card-component';
import { PrimeirosPassosComponent } from './primeiros-passos-component';

/** The activities of the member and of the member's friends. */
@Component({
  selector: 'app-feed-social',
  imports: [
    BemEstarActivityFeedCardComponent,
    EstadoDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    PrimeirosPassosComponent,
  ],
  template: `
    <generic-header type="actions" line="bemestar" title="Social" [actions]="actions" />
    <ion-content>
      <div class="ui-section">
        @for (atividade of feed.value(); track atividade.id) {
          <zad-iziro-activity-feed-card [model]="atividade" />
        }
        <app-estado-da-lista forma="cartoes" [lista]="feed">
          <p class="ui-notice is-info">
            <i class="fal fa-comment-dots" aria-hidden="true"></i>
            <span>Ops, parece que você ainda não adicionou ninguém. <b>Comece agora:</b></span>
          </p>
        </app-estado-da-lista>
        @if (podeExibirCardsGetStarted()) {
          <zad-iziro-primeiros-passos />
        }
      </div>
      <ion-refresher slot="fixed" (ionRefresh)="feed.reload($event)">
        <ion-refresher-content />
      </ion-refresher>
    </ion-content>
  `,
})
export class FeedSocialPage {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly content = viewChild(IonContent);

  protected readonly feed = listaPorToken<Atividade>({
    ler: (pagina) => this.bemEstarApi.obterFeedSocial(pagina),
  });
  /**
   * Decides on the cards for first steps. With 1 to 14 activities they show, and from 15 on they
   * don't. An empty list shows them just when the status is `resolved`, so they don't flash up
   * during the first load or appear beside a failure.
   */
  protected readonly podeExibirCardsGetStarted = computed(() => {
    const { length } = this.feed.value();
    return length ? length < 15 : this.feed.status() === 'resolved';
  });
  /**
   * A plain array is enough here, because neither the icon nor the label depends on state.
   */
  protected readonly actions: HeaderAction[] = [
    {
      icon: 'fal fa-user-friends',
      nome: 'Amigos',
      fn: () => this.navegacaoService.avancar('/zad-iziro/friendlist'),
    },
  ];

  constructor() {
    const eventLogger = inject(EventLoggerService);
    eventLogger.logPageView('social');
    // One tenant gets a screen view logged in addition to the page view above.
    if (environment.tenant === 'dezeviz') eventLogger.logScreenView('social_inicio_BE');

    aoVoltar(() => this.feed.reload());
    // `takeUntilDestroyed()` without an argument needs an injection context, so these
    // subscriptions have to be set up in the constructor.
    inject(BemEstarStore)
      .select('ultimaAtividadeRemovida')
      .pipe(takeUntilDestroyed())
      .subscribe((removida) => {
        // Writes a new array into the list's own signal, which redraws the cards at once. If
        // nothing has been removed yet, `removida?.id` is undefined, matches no activity that has
        // an id, and the list keeps its content.
        this.feed.value.update((atividades) => atividades.filter(({ id }) => id !== removida?.id));
      });
    // The first state received is skipped, so subscribing doesn't itself cause a scroll; later
    // states do if they name this route.
    inject(RouteStore)
      .state.pipe(skip(1), takeUntilDestroyed())
      .subscribe(({ rotaAtual }) => {
        // `content()` is undefined until the view has been created, hence the optional call. The
        // scroll is animated over 500 milliseconds.
        if (rotaAtual === 'zad-iziro-feed-social') void this.content()?.scrollToTop(500);
      });
  }
}
