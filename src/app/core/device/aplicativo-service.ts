import { Service } from '@angular/core';
import { NEVER, type Observable, catchError, defer, map, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';

export interface InformacaoAplicativo {
  nome: string;
  versao: string;
  /** The number of the release, as the app stores count it. */
  build: string;
}

const plugin = () => import('@capacitor/app');
/**
 * The link that was opened last, in `sessionStorage`: it survives a reload of the page, but not the end of the
 * app.
 */
const LINK_SEGUIDO = 'LINK_SEGUIDO';

/** The installed app itself: its version, leaving and coming back, back button and deep links. */
@Service()
export class AplicativoService {
  readonly pausa: Observable<void> = semFalha(
    ouvir(async (ouvinte) => (await plugin()).App.addListener('pause', () => ouvinte())),
  );
  readonly retomada: Observable<void> = semFalha(
    ouvir(async (ouvinte) => (await plugin()).App.addListener('resume', () => ouvinte())),
  );

  /**
   * The back button of Android phones. While anything is subscribed, Android leaves the button to the app and
   * does nothing by itself.
   */
  readonly botaoVoltar: Observable<void> = this.noDispositivo(() =>
    ouvir(async (ouvinte) => (await plugin()).App.addListener('backButton', () => ouvinte())),
  );

  /**
   * URLs that open the app. The phone keeps a URL until the first subscription.
   *
   * An iPhone may end the page in the background and still hand the URL to the ended page. The new page then
   * has to ask for it.
   */
  readonly links: Observable<string> = this.noDispositivo(() =>
    ouvir<{ url: string }>(async (ouvinte) => {
      const { App } = await plugin();
      const registro = await App.addListener('appUrlOpen', ouvinte);
      // `getLaunchUrl` gives the same URL for as long as the app runs, even after the page has been reloaded.
      // Follow it only once.
      const ultimo = ehIos() ? await App.getLaunchUrl() : undefined;
      if (ultimo && ultimo.url !== sessionStorage.getItem(LINK_SEGUIDO)) ouvinte(ultimo);
      return registro;
    }).pipe(
      map(({ url }) => url),
      tap((link) => sessionStorage.setItem(LINK_SEGUIDO, link)),
    ),
  );

  /** In a browser, version and build are both the release's number, as in the native projects. */
  async informacao(): Promise<InformacaoAplicativo> {
    if (!ehDispositivo()) {
      const { app_name: nome, numero_liberacao } = environment;
      const versao = String(numero_liberacao);
      return { nome, versao, build: versao };
    }
    const { name, version, build } = await executar(async () => (await plugin()).App.getInfo());
    return { nome: name, versao: version, build };
  }

  private noDispositivo<T>(eventos: () => Observable<T>): Observable<T> {
    return defer(() => (ehDispositivo() ? eventos() : NEVER));
  }
}

/** In a browser, the plugin's code may fail to load. Then the stream stays silent instead of failing. */
function semFalha<T>(eventos: Observable<T>): Observable<T> {
  return eventos.pipe(catchError(() => NEVER));
}
