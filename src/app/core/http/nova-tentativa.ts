import { Service, type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, Subject, catchError, concat, defer, of, switchMap, take } from 'rxjs';

import { FalhasAContar } from './falhas-a-contar';

/** In ms. The requests that follow from the tap start within this time. */
const DO_TOQUE = 1000;

/** Loads again what has failed: when the member asks for it, and when they come back to a failure. */
@Service()
export class NovaTentativa {
  readonly pedida = new Subject<void>();
  private quando = -Infinity;

  /** Call this when the member taps "Tentar novamente". */
  tocar(): void {
    this.quando = performance.now();
    this.pedida.next();
  }

  /** Whether requests that start now follow from that tap. */
  get emCurso(): boolean {
    return performance.now() - this.quando < DO_TOQUE;
  }
}

/**
 * For a field of a page: data that the page can do without. Undefined until the answer is there, and `semEla`
 * after a failure, of which the member isn't told. When the member taps any "Tentar novamente" on the page, or
 * comes back to one, these data load again too.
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
