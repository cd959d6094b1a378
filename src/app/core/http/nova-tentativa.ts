import { Service, type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, Subject, catchError, concat, defer, of, switchMap, take } from 'rxjs';

import { FalhasAContar } from './falhas-a-contar';

/** In ms: by then what the member asks for anew is on its way. */
const DO_TOQUE = 1000;

/** Tells that the member has asked for something on the screen to be loaded again. */
@Service()
export class NovaTentativa {
  readonly pedida = new Subject<void>();
  private quando = -Infinity;

  constructor() {
    this.pedida.subscribe(() => (this.quando = performance.now()));
  }

  /** What loads now loads because of that. */
  get emCurso(): boolean {
    return performance.now() - this.quando < DO_TOQUE;
  }
}

/**
 * For a field of a page, what it can do without: undefined until the answer is there, and `semEla` after
 * a failure, of which the member hears nothing. Whatever button then says "Tentar novamente" asks for it
 * again too.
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
