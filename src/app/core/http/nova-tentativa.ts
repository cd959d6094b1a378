import { Service, type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, Subject, catchError, concat, defer, of, switchMap, take } from 'rxjs';

import { FalhasAContar } from './falhas-a-contar';

/** In ms. The requests that follow from the tap start within this time. */
const DO_TOQUE = 1000;

/** Tells that the member has asked for something on the screen to be loaded again. */
@Service()
export class NovaTentativa {
  readonly pedida = new Subject<void>();
  private quando = -Infinity;

  constructor() {
    this.pedida.subscribe(() => (this.quando = performance.now()));
  }

  /** Whether requests that start now follow from that tap. */
  get emCurso(): boolean {
    return performance.now() - this.quando < DO_TOQUE;
  }
}

/**
 * For a field of a page: data that the page can do without. Undefined until the answer is there, and `semEla`
 * after a failure, of which the member isn't told. When the member taps any "Tentar novamente" on the page,
 * these data load again too.
 */
export function opcional<T, F>(
  pedido: Observable<T> | (() => Promise<T>),
  semEla: F,
): Signal<T | F | undefined> {
  const { pedida } = inject(NovaTentativa);
  const falhasAContar = inject(FalhasAContar);
  const resposta = typeof pedido === 'function' ? defer(pedido) : pedido;
  const pedir = (): Observable<T | F> =>
    resposta.pipe(
      catchError((erro: unknown) => {
        falhasAContar.dispensar(erro);
        return concat(of(semEla), pedida.pipe(take(1), switchMap(pedir)));
      }),
    );
  return toSignal(pedir());
}
