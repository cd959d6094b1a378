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
/** In ms. In the open the phone finds its position within this time: without one, warn the member. */
const ESPERA_PELO_SINAL = 30_000;
/** In ms. After a failure, this is how often the app checks whether it may follow the position again. */
const PAUSA_SEM_SINAL = 5000;

/** The positions along the route of a recorded activity. */
@Service()
export class PercursoService {
  private readonly permissoesService = inject(PermissoesService);
  private readonly posicaoService = inject(PosicaoService);

  /** Whether the phone should have found its position by now, but hasn't. */
  readonly semSinal = signal(false);
  /** Whether the member has allowed only the approximate location, which is too vague for a route. */
  readonly soAproximada = signal(false);

  /** Asks the member for permission first, then follows the phone's position until the subscription ends. */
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
      // Many positions may arrive together when the app returns from the background. A phone may also set its
      // clock back.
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

  /** Only looks up the permission: asking for it at each try would bother a member who has refused. */
  private podeAcompanhar(): Observable<unknown> {
    return interval(PAUSA_SEM_SINAL).pipe(
      exhaustMap(() => this.permissoesService.verificar('localizacaoExata')),
      filter((estado) => estado === 'granted' || estado === 'prompt'),
      take(1),
    );
  }
}
