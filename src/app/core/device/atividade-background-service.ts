import { Service } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  distinctUntilChanged,
  finalize,
  switchMap,
} from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { tentar } from '#core/config/plugin';

/** As the plugin tells it. */
interface PosicaoGravada {
  latitude: number;
  longitude: number;
  altitude: number | null;
  /** Metres; not every phone tells it. Negative when the place itself is not known. */
  accuracy?: number | null;
  time?: number | null;
}

/** In metres. Before the satellites are found, phones guess, at times by kilometres. */
const MENOR_EXATIDAO = 50;

const plugin = () => import('@capgo/background-geolocation');
const pararDeSeguir = () => tentar(async () => (await plugin()).BackgroundGeolocation.stop());

/**
 * Follows the phone while an activity is recorded, also with the screen off or behind another app:
 * Android shows a notice meanwhile, an iPhone a sign in its status bar.
 */
@Service()
export class AtividadeBackgroundService {
  private readonly gravando = new BehaviorSubject(true);
  /** The plugin follows for one at a time: the next waits until the last has ended. */
  private fim: Promise<unknown> = Promise.resolve();

  /** Each exact place while somebody is subscribed, but for the pauses of the recording. */
  readonly posicoes: Observable<PosicaoGravada> = this.gravando.pipe(
    distinctUntilChanged(),
    switchMap((gravando) => (gravando ? this.seguir() : EMPTY)),
    finalize(() => this.gravando.next(true)),
  );

  /** The recording begins, or goes on after a pause. */
  async iniciar(): Promise<void> {
    this.gravando.next(true);
  }

  /** A pause, in which the phone saves its battery. */
  async parar(): Promise<void> {
    this.gravando.next(false);
  }

  /** For a page that begins: an iPhone that has ended the last one, behind the app, would follow on and on. */
  soltar(): void {
    this.fim = pararDeSeguir();
  }

  private seguir(): Observable<PosicaoGravada> {
    return new Observable((assinante) => {
      const inicio = this.fim.then(async () => {
        if (assinante.closed) return;
        const { BackgroundGeolocation } = await plugin();
        await BackgroundGeolocation.start(
          {
            backgroundTitle: 'Gravando a sua atividade',
            backgroundMessage: 'O percurso é gravado também com a tela desligada.',
            // Asked already. An iPhone would want the place at any time, which a recording doesn't need.
            requestPermissions: false,
          },
          (posicao, erro) => {
            if (posicao && ehExata(posicao)) assinante.next(posicao);
            else if (erro) assinante.error(ErroDispositivo.de(erro));
          },
        );
      });
      inicio.catch((erro: unknown) => assinante.error(ErroDispositivo.de(erro)));
      return () => {
        this.fim = tentar(() => inicio).then(pararDeSeguir);
      };
    });
  }
}

function ehExata({ accuracy }: PosicaoGravada): boolean {
  return accuracy == null || (accuracy >= 0 && accuracy <= MENOR_EXATIDAO);
}
