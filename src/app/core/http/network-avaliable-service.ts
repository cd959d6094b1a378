import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, EMPTY, type Observable, catchError, fromEvent, map, merge } from 'rxjs';

import { RedeService } from './rede-service';

/** Whether the phone is online. Once the connection was lost, only its return says so again. */
@Service()
export class NetworkAvaliableService {
  private readonly conexao = new BehaviorSubject(navigator.onLine);
  private conectado = navigator.onLine;

  constructor() {
    merge(
      inject(RedeService).mudancas.pipe(
        // Android's "no" is no word to go by alone: it also says so of a VPN that it can't test, and on a
        // return to the app, when it gives the network back a moment later and tells nobody.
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
