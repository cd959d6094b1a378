import { Service } from '@angular/core';
import type { RestoredListenerEvent } from '@capacitor/app';
import { NEVER, type Observable, catchError, defer, filter, map, startWith, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';

export interface InformacaoAplicativo {
  nome: string;
  versao: string;
  /** The release's number, as the stores count it. */
  build: string;
}

const plugin = () => import('@capacitor/app');
/** How long after its start the phone hands over what it has kept for the first listener, in ms. */
const ENTREGA_DO_GUARDADO = 1000;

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

  /** What another app has brought for a page that is gone: Android had closed ours behind it. */
  readonly resultadoPerdido: Observable<RestoredListenerEvent> = this.noDispositivo(() =>
    ouvir(async (ouvinte) => (await plugin()).App.addListener('appRestoredResult', ouvinte)),
  );

  /** Addresses that open the app, first the one that started it. */
  readonly links: Observable<string> = this.noDispositivo(() =>
    juntarLinks(
      async () => (await (await plugin()).App.getLaunchUrl())?.url ?? '',
      ouvir<{ url: string }>(async (ouvinte) =>
        (await plugin()).App.addListener('appUrlOpen', ouvinte),
      ).pipe(map(({ url }) => url)),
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

/** Android gives the link that started the app a second time, to the first who listens. */
export function juntarLinks(
  lerInicial: () => Promise<string>,
  seguintes: Observable<string>,
): Observable<string> {
  return defer(lerInicial).pipe(
    switchMap((inicial) => {
      const desde = Date.now();
      return seguintes.pipe(
        filter((url) => url !== inicial || Date.now() - desde > ENTREGA_DO_GUARDADO),
        startWith(inicial),
      );
    }),
    filter((url) => url !== ''),
  );
}
