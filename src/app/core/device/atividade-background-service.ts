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

/** A position, as the plugin gives it. */
interface PosicaoGravada {
  latitude: number;
  longitude: number;
  altitude: number | null;
  /** In metres. Not every phone gives it. Negative if the position itself is invalid. */
  accuracy?: number | null;
  time?: number | null;
}

/**
 * In metres. Less exact positions are ignored: until a phone has found the GPS satellites, it guesses, and may
 * be kilometres off.
 */
const MENOR_EXATIDAO = 50;

const plugin = () => import('@capgo/background-geolocation');
const pararDeSeguir = () => tentar(async () => (await plugin()).BackgroundGeolocation.stop());

/**
 * Follows the phone's position while an activity is recorded, even with the screen off or another app in front.
 * While it does, Android shows a notification, and an iPhone a sign in its status bar.
 */
@Service()
export class AtividadeBackgroundService {
  private readonly gravando = new BehaviorSubject(true);
  /**
   * Ends when the plugin has stopped following. It can follow for only one subscriber: the next one waits for
   * this.
   */
  private fim: Promise<unknown> = Promise.resolve();

  /** Every exact position while there is a subscription, except while the recording is paused. */
  readonly posicoes: Observable<PosicaoGravada> = this.gravando.pipe(
    distinctUntilChanged(),
    switchMap((gravando) => (gravando ? this.seguir() : EMPTY)),
    finalize(() => this.gravando.next(true)),
  );

  /** The recording begins, or goes on after a pause. */
  async iniciar(): Promise<void> {
    this.gravando.next(true);
  }

  /** Pauses the recording. The plugin stops, which saves battery. */
  async parar(): Promise<void> {
    this.gravando.next(false);
  }

  /**
   * Call this when a recording page opens. If an iPhone has ended the last page in the background, the plugin
   * is still following the position for it.
   */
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
            // The app has already asked for permission. On an iPhone the plugin would ask for the position
            // "always", which a recording doesn't need.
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
