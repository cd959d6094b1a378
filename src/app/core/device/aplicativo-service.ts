import { Service } from '@angular/core';
import { NEVER, type Observable, catchError, defer, map, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo, ehIos } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';

export interface InformacaoAplicativo {
  nome: string;
  versao: string;
  /** The release's number, as the stores count it. */
  build: string;
}

const plugin = () => import('@capacitor/app');
/** Outlives a reload of the page, but not the app. */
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

  /** The phone's own button, on Android. Whoever listens replaces what it would do by itself. */
  readonly botaoVoltar: Observable<void> = this.noDispositivo(() =>
    ouvir(async (ouvinte) => (await plugin()).App.addListener('backButton', () => ouvinte())),
  );

  /**
   * Addresses that open the app, which the phone keeps for the first who listens. An iPhone that has ended the
   * page behind the app may hand one to that page still: then it comes only when asked for.
   */
  readonly links: Observable<string> = this.noDispositivo(() =>
    ouvir<{ url: string }>(async (ouvinte) => {
      const { App } = await plugin();
      const registro = await App.addListener('appUrlOpen', ouvinte);
      // Named for as long as the app runs, also to a page that is loaded anew long after.
      const ultimo = ehIos() ? await App.getLaunchUrl() : undefined;
      if (ultimo && ultimo.url !== sessionStorage.getItem(LINK_SEGUIDO)) ouvinte(ultimo);
      return registro;
    }).pipe(
      map(({ url }) => url),
      tap((link) => sessionStorage.setItem(LINK_SEGUIDO, link)),
    ),
  );

  /** In a browser both numbers are the release's, as they are in the phones' projects. */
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

/** In a browser the plugin's code may not come: then nobody hears of it. */
function semFalha<T>(eventos: Observable<T>): Observable<T> {
  return eventos.pipe(catchError(() => NEVER));
}
