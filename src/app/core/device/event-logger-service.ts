import { InjectionToken, Service, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';

/**
 * Registers only the native part of the plugin. Importing the plugin would also load its browser part, which
 * needs a large library.
 */
const FirebaseAnalytics = registerPlugin<FirebaseAnalyticsPlugin>('FirebaseAnalytics');

/**
 * The token holds a function, because a plugin object seems to have every method, including those that the
 * injector looks for on a service.
 */
export const ANALYTICS = new InjectionToken<() => FirebaseAnalyticsPlugin>('ANALYTICS', {
  factory: () => () => FirebaseAnalytics,
});

const CHAVE_PAGINAS = 'KEY_PAGINAS_VISITADAS';

export type ParametrosEvento = Record<string, unknown>;

/**
 * Reports to the phone's analytics what members use. Browsers report nothing. Test builds do so only for the
 * cooperative, or with `habilitarAnalyticsHomolog`.
 */
@Service()
export class EventLoggerService {
  private readonly analytics = inject(ANALYTICS)();
  private readonly paginasVisitadas = new Set(lerListaLocal<string>(CHAVE_PAGINAS));

  constructor() {
    // The names of the visited pages reveal something about the member's health.
    aoEncerrarSessao(() => this.paginasVisitadas.clear());
  }

  log(nome: string, parametros?: ParametrosEvento | '' | null): void {
    const params = parametros || { content_type: 'page_view' };
    this.enviar(() => this.analytics.logEvent({ name: nome, params }));
  }

  logPageView(pagina: string): void {
    this.log('page_view', { page: pagina });
    this.paginasVisitadas.add(pagina);
    gravarLocal(CHAVE_PAGINAS, [...this.paginasVisitadas]);
  }

  /** Whether the member has opened the page, now or in an earlier run of the app. */
  visitouPagina(pagina: string): boolean {
    return this.paginasVisitadas.has(pagina);
  }

  logScreenView(nome: string): void {
    this.enviar(() => this.analytics.setCurrentScreen({ screenName: nome }));
  }

  /** Logs a URL without its query and fragment: in links to partners, they may log the member in. */
  logSelectContent(tipo: string, id: string): void {
    this.log('select_content', { content_type: tipo, item_id: id.split(/[?#]/)[0] });
  }

  logPresentOffer(id: string, titulo: string, tipo: string): void {
    this.log('present_offer', { item_id: id, item_name: titulo, item_category: tipo });
  }

  logLogin(): void {
    this.log('login', { metodo: 'email' });
  }

  logSingUp(): void {
    this.log('sign_up', { metodo: 'email' });
  }

  logAbriuPushNotification(dados: ParametrosEvento): void {
    this.log('open_notification', dados);
  }

  setUserID(id: string): void {
    this.enviar(() => this.analytics.setUserId({ userId: id }));
  }

  /** Sent from every build, unlike all other events. */
  setPropertySexo(sexo: string): void {
    this.analytics
      .setUserProperty({ key: 'sexo', value: sexo })
      .catch((erro: unknown) => console.warn('setUserProperty', erro));
  }

  private enviar(operacao: () => Promise<unknown>): void {
    const { tenant, habilitarAnalyticsHomolog, production } = environment;
    if (ehDispositivo() && (tenant === 'singular' || habilitarAnalyticsHomolog || production)) {
      void tentar(operacao);
    }
  }
}
