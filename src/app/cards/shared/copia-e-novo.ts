import { HttpErrorResponse } from '@angular/common/http';
import { EMPTY, type Observable, catchError, concat, defer, of, switchMap, throwError } from 'rxjs';

/**
 * The copy on the phone at once, then what the back end says. While the back end can't be reached the
 * copy stays; a card that it denies or no longer knows does not.
 */
export function copiaENovo<T>(
  lerCopia: () => Promise<T | null | undefined>,
  novo: Observable<T>,
): Observable<T> {
  return defer(() => lerCopia().catch(() => null)).pipe(
    switchMap((copia) =>
      copia
        ? concat(
            of(copia),
            novo.pipe(
              catchError((erro: unknown) => (negado(erro) ? throwError(() => erro) : EMPTY)),
            ),
          )
        : novo,
    ),
  );
}

function negado(erro: unknown): boolean {
  return erro instanceof HttpErrorResponse && [403, 404, 410].includes(erro.status);
}
