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
 * The copy on the phone at once, then what the back end says. The copy stays while nobody can be asked;
 * whatever else comes in place of a card takes it away, on the screen and for the time without network.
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

/** The back end can't be reached, is out of order, or wants another log-in first. */
export function ninguemRespondeu(erro: unknown): boolean {
  return erro instanceof HttpErrorResponse && (erro.status === 401 || !recusadoDeVez(erro));
}
