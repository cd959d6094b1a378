import { HttpErrorResponse } from '@angular/common/http';
import {
  EMPTY,
  type Observable,
  catchError,
  concat,
  defaultIfEmpty,
  of,
  switchMap,
  throwError,
} from 'rxjs';

import { EscritaRecusada } from './desfecho';

/** Whoever sends the same rows a little differently each time is asked no further. */
const MAXIMO = 20;

/**
 * For a list that must be whole, of a back end that may or may not send it in pages: gives what has come
 * so far with each page. One that comes again, is empty or is refused is the end. When it can't be had, the
 * list fails: in part it would look whole.
 */
export function todasAsPaginas<T>(
  pedir: (pagina: number) => Observable<readonly T[]>,
): Observable<T[]> {
  const seguir = (pagina: number, antes: T[], ultima: string): Observable<T[]> =>
    pedir(pagina).pipe(
      switchMap((linhas) => {
        const esta = JSON.stringify(linhas);
        if (!linhas.length || esta === ultima || pagina > MAXIMO) return EMPTY;
        const todas = [...antes, ...linhas];
        const resto = seguir(pagina + 1, todas, esta).pipe(
          catchError((erro: unknown) => (naoExiste(erro) ? EMPTY : throwError(() => erro))),
        );
        return concat(of(todas), resto);
      }),
    );
  return seguir(1, [], '').pipe(defaultIfEmpty<T[], T[]>([]));
}

/** What back ends say of a page beyond the last one. */
function naoExiste(erro: unknown): boolean {
  if (erro instanceof EscritaRecusada) return true;
  return erro instanceof HttpErrorResponse && [400, 404, 422].includes(erro.status);
}
