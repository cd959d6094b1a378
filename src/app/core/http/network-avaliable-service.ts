import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, EMPTY, type Observable, catchError, fromEvent, map, merge } from 'rxjs';

import { RedeService } from './rede-service';

/**
 * Whether the phone is online. After the connection was lost, it counts as offline until its return is
 * reported.
 */
@Service()
export class NetworkAvaliableService {
  private readonly conexao = new BehaviorSubject(navigator.onLine);
  private conectado = navigator.onLine;

  constructor() {
    merge(
      inject(RedeService).mudancas.pipe(
        // Don't rely on Android's "offline" alone. It also comes for a VPN that Android can't test. And it
        // comes on a return to the app, when the network is back a moment later without another report.
        map(({ conectado }) => conectado || navigator.onLine),
        catchError(() => EMPTY),
      ),
      fromEvent(window, 'offline').pipe(map(() => false)),
      fromEvent(window, 'online').pipe(map(() => true)),
    )
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe((conectado) => {
        this.conectado = conectado;
        this.conexao.next(conectado);
      });
  }

  checarSeOnline(): boolean {
    if (!navigator.onLine) this.conectado = false;
    return this.conectado;
  }

  getBehavior(): Observable<boolean> {
    return this.conexao.asObservable();
  }

  setBehavior(conectado: boolean): void {
    this.conexao.next(conectado);
  }
}
