/*
 * Puts together the home's header, notices, shortcuts and highlights, and keeps them up to date.
 * Pulling down and coming back to the page both lead to `atualizar`, which fetches the areas first
 * and then sets off the rest. Ionic's enter and leave hooks tell the loader service and `visivel`
 * whether the page is on show. A link from outside arrives through `rota`, and an effect sends the
 * member on to its destination.
 */
import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

import { ehFaculdade } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { LoaderService } from '#core/http/loader-service';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { anotarUso, aoVoltarComNovidade } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfigStore } from '#core/settings/config-store';
import { acoesDoCabecalho } from '#ui/display/headers/main-header/acoes-do-cabecalho';
import { MainHeaderComponent } from '#ui/display/headers/main-header/main-header-component';
import { destinoDoLink } from '../../shell/home/destino-do-link';
import { AcessoRapidoFaculdadeVestraComponent } from './acesso-rapido/acesso-rapido-faculdade-vestra-component';
import { AcessoRapidoFaculdadeVestraStore } from './acesso-rapido/acesso-rapido-faculdade-vestra-store';
import { AvisosDaFaculdadeComponent } from './avisos/avisos-da-faculdade-component';
import { DestaquesDaFaculdadeComponent } from './destaques/destaques-da-faculdade-component';

/** The home of the college's app. Code that is only needed after a tap loads on that tap. */
@Component({
  selector: 'home-faculdade-vestra',
  imports: [
    AcessoRapidoFaculdadeVestraComponent,
    AvisosDaFaculdadeComponent,
    DestaquesDaFaculdadeComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    MainHeaderComponent,
  ],
  templateUrl: './faculdade-vestra-home-page.html',
  styleUrl: './faculdade-vestra-home-page.scss',
})
export class FaculdadeVestraHomePage {
  private readonly acessoRapidoStore = inject(AcessoRapidoFaculdadeVestraStore);
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly loaderService = inject(LoaderService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** Comes from the URL: the feature to which a link from outside leads. */
  readonly rota = input<string>();

  protected readonly plataforma = TipoPlataforma.FaculdadeVestra;
  protected readonly configuracaoUsuario = toSignal(
    inject(ConfigStore).select('configuracaoUsuario'),
  );
  protected readonly visivel = signal(false);
  protected readonly emUso = signal(false);
  protected readonly atualizacoes = signal(0);
  protected readonly naoLidas = signal(0);
  /**
   * The order of the routes matters: `actions` puts the number of unread messages on index 0,
   * which has to stay the notifications.
   */
  private readonly acoesDaPagina = acoesDoCabecalho(
    ...['/orbel/notificacoes', '/sac', '/faculdadevestra/configuracao'].map(
      (rota) => () => this.navegacaoService.avancar(rota),
    ),
  );
  /**
   * `with` returns a copy, so `acoesDaPagina` keeps its original entry and each new count gives a
   * new array.
   */
  protected readonly actions = computed(() =>
    this.acoesDaPagina.with(0, { ...this.acoesDaPagina[0], news: this.naoLidas() }),
  );

  constructor() {
    const eventLoggerService = inject(EventLoggerService);
    eventLoggerService.logPageView('home_FV');
    eventLoggerService.logScreenView('home_FV');
    // Loads the member's areas, since the catalogue of shortcuts waits for them.
    areasDoMembro();
    aoVoltarComNovidade(() => void this.atualizar(), this.acessoRapidoStore.falhou);
    anotarUso(this.emUso);
    // The browser's forward button may close the page without `ionViewWillLeave`.
    inject(DestroyRef).onDestroy(() => this.loaderService.deixarLivre(this, false));
    // Runs again whenever `rota` changes. A missing route becomes an empty text, which doesn't
    // start with 'guia', so nothing happens once the link has been removed from the URL.
    // `untracked` keeps signals read during the navigation from becoming dependencies.
    effect(() => {
      const rota = this.rota() ?? '';
      const destino = ehFaculdade() && rota.startsWith('guia') && destinoDoLink(rota);
      if (destino) void untracked(() => this.seguirLink(destino));
    });
  }

  /**
   * Ionic keeps the page in its stack, so coming back doesn't run the constructor again, but it
   * does run this hook.
   */
  ionViewWillEnter(): void {
    this.loaderService.deixarLivre(this, true);
    this.visivel.set(true);
  }

  ionViewWillLeave(): void {
    this.loaderService.deixarLivre(this, false);
    this.visivel.set(false);
  }

  /**
   * The refresher closes when the areas have arrived; the shortcuts, the highlights and the token
   * are not waited for.
   */
  protected async pullToRefresh({ target }: Event): Promise<void> {
    await this.atualizar();
    await (target as HTMLIonRefresherElement).complete();
  }

  private async atualizar(): Promise<void> {
    // Must come before the shortcuts, whose catalogue depends on the areas.
    await this.areasAppStore.obterAreas();
    void this.acessoRapidoStore.carregar();
    // The highlights take such a count as an input: going from 0 to 1 makes them repeat the lists
    // that failed.
    this.atualizacoes.update((antes) => antes + 1);
    // A failure here is only logged, so it doesn't spoil the refresh.
    this.refreshTokenService.refreshToken().catch((error: unknown) => console.warn(error));
  }

  private async seguirLink(destino: string): Promise<void> {
    // Remove the link from the URL first, so that the same link works a second time.
    await this.navegacaoService.avancar('/faculdadevestra/home', { replaceUrl: true });
    // Starts only after the first navigation has ended, because Angular's router cancels one that
    // is still running when another begins.
    await this.navegacaoService.avancar(destino);
  }
}
