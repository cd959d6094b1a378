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

  /** Asks the member first. Then the phone is followed until the subscription ends. */
  acompanhar(): Observable<Posicao> {
    let ultima = 0;
    const avisar = () => this.semSinal.set(!ultima);
    const posicoes = this.posicaoService.acompanhar().pipe(
      retry({
        delay: () => {
          avisar();
          return this.podeAcompanhar();
        },
      }),
    );
    const espera = timer(ESPERA_PELO_SINAL).pipe(tap(avisar), ignoreElements());
    return defer(() => this.permissoesService.pedir('localizacaoExata')).pipe(
      switchMap(() => merge(posicoes, espera)),
      filter(() => Date.now() - ultima >= INTERVALO_MINIMO),
      tap(() => {
        ultima = Date.now();
        this.semSinal.set(false);
      }),
      finalize(() => this.semSinal.set(false)),
    );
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
