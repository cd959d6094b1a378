import { Service, inject, signal } from '@angular/core';
import {
  type Observable,
  defer,
  exhaustMap,
  filter,
  finalize,
  ignoreElements,
  interval,
  merge,
  retry,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';

import { PermissoesService } from '#core/device/permissoes-service';
import { type Posicao, PosicaoService } from '#core/device/posicao-service';

/** The least time between two points of the route, in ms. */
const INTERVALO_MINIMO = 10_000;
/** Satellites are found within this time, in ms, where the sky is open. */
const ESPERA_PELO_SINAL = 30_000;
/** Between two looks whether the position can be followed again, in ms. */
const PAUSA_SEM_SINAL = 5000;

/** The places that a recorded activity leads to. */
@Service()
export class PercursoService {
  private readonly permissoesService = inject(PermissoesService);
  private readonly posicaoService = inject(PosicaoService);

  /** The phone should have told a place by now. */
  readonly semSinal = signal(false);
  /** It tells the approximate place alone, which makes no route. */
  readonly soAproximada = signal(false);

  /** Asks the member first. Then the phone is followed until the subscription ends. */
  acompanhar(): Observable<Posicao> {
    let ultima = 0;
    const avisar = () => this.semSinal.set(!ultima);
    const espera = timer(ESPERA_PELO_SINAL).pipe(tap(avisar), ignoreElements());
    return defer(() => this.pedir()).pipe(
      switchMap(() => merge(this.posicaoService.acompanhar(), espera)),
      retry({
        delay: () => {
          avisar();
          return this.podeAcompanhar();
        },
      }),
      // Many may come together once the page is seen again, and a phone may set its clock back.
      filter(({ horario }) => Math.abs(horario - ultima) >= INTERVALO_MINIMO),
      tap(({ horario }) => {
        ultima = horario;
        this.semSinal.set(false);
      }),
      finalize(() => this.semSinal.set(false)),
    );
  }

  private async pedir(): Promise<void> {
    const exata = await this.permissoesService.pedir('localizacaoExata');
    const alguma = await this.permissoesService.verificar('localizacao');
    this.soAproximada.set(exata !== 'granted' && alguma === 'granted');
  }

  /** Whoever has refused is not asked again at each try. */
  private podeAcompanhar(): Observable<unknown> {
    return interval(PAUSA_SEM_SINAL).pipe(
      exhaustMap(() => this.permissoesService.verificar('localizacaoExata')),
      filter((estado) => estado === 'granted' || estado === 'prompt'),
      take(1),
    );
  }
}
