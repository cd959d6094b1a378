import { Service } from '@angular/core';
import { NEVER, type Observable, concat, defer, filter, map } from 'rxjs';

import { environment } from '../config/environment';
import { ehDispositivo } from './plataforma';
import { executar, ouvir } from './plugin';

export interface InformacaoAplicativo {
  nome: string;
  versao: string;
  /** The release's number, as the stores count it. */
  build: string;
}

const plugin = () => import('@capacitor/app');

/** The installed app itself: its version, leaving and coming back, back button and deep links. */
@Service()
export class AplicativoService {
  readonly pausa: Observable<void> = ouvir(async (ouvinte) =>
    (await plugin()).App.addListener('pause', () => ouvinte()),
  );
  readonly retomada: Observable<void> = ouvir(async (ouvinte) =>
    (await plugin()).App.addListener('resume', () => ouvinte()),
  );

  /** The phone's own button, on Android. Whoever listens replaces what it would do by itself. */
  readonly botaoVoltar: Observable<void> = this.noDispositivo(() =>
    ouvir(async (ouvinte) => (await plugin()).App.addListener('backButton', () => ouvinte())),
  );

  /** Addresses that open the app, first the one that started it. */
  readonly links: Observable<string> = this.noDispositivo(() =>
    concat(
      defer(async () => (await (await plugin()).App.getLaunchUrl())?.url ?? ''),
      ouvir<{ url: string }>(async (ouvinte) =>
        (await plugin()).App.addListener('appUrlOpen', ouvinte),
      ).pipe(map(({ url }) => url)),
    ).pipe(filter((url) => url !== '')),
  );

  /** In a browser: what the build's configuration says. */
  async informacao(): Promise<InformacaoAplicativo> {
    if (!ehDispositivo()) {
      const { app_name: nome, versao, numero_liberacao: build } = environment;
      return { nome, versao: String(versao), build: String(build) };
    }
    const { name, version, build } = await executar(async () => (await plugin()).App.getInfo());
    return { nome: name, versao: version, build };
  }

  /** Puts the app behind the others; it goes on when the member comes back. */
  minimizar(): Promise<void> {
    return executar(async () => (await plugin()).App.minimizeApp());
  }

  private noDispositivo<T>(eventos: () => Observable<T>): Observable<T> {
    return defer(() => (ehDispositivo() ? eventos() : NEVER));
  }
}
