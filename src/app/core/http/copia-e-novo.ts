import { HttpErrorResponse } from '@angular/common/http';
import {
  EMPTY,
  type Observable,
  catchError,
  concat,
  defer,
  from,
  of,
  switchMap,
  throwError,
} from 'rxjs';

import { recusadoDeVez } from './interceptor';

interface Copia<T> {
  ler(): Promise<T | null | undefined>;
  apagar(): Promise<unknown>;
}

/**
 * Gives the copy stored on the phone at once, and then the back end's answer. While the back end can't be
 * asked, the copy stays. After any other failure it is deleted, and so is no longer shown offline either.
 */
export function copiaENovo<T>(copia: Copia<T>, novo: Observable<T>): Observable<T> {
  return defer(() => copia.ler().catch(() => null)).pipe(
    switchMap((guardada) =>
      concat(
        guardada ? of(guardada) : EMPTY,
        novo.pipe(
          catchError((erro: unknown) => {
            if (ninguemRespondeu(erro)) return guardada ? EMPTY : throwError(() => erro);
            return from(copia.apagar().catch(() => null)).pipe(
              switchMap(() => throwError(() => erro)),
            );
          }),
        ),
      ),
    ),
  );
}

/** Whether the back end can't be reached, is out of order, or first wants a new log-in. */
export function ninguemRespondeu(erro: unknown): boolean {
  return erro instanceof HttpErrorResponse && (erro.status === 401 || !recusadoDeVez(erro));
}
