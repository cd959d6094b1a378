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

/**
 * The most pages that are asked for. Some back ends give the same rows for every page number, each time a
 * little different: these would never end.
 */
const MAXIMO = 20;

/**
 * For a list that must be complete, from a back end that may or may not send it in pages. After each page it
 * gives all the rows so far. A page that repeats the last one, is empty or is refused is the end. If a page
 * can't be loaded, the whole fails: a part of the list would look complete.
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

/** Whether the back end says that there is no such page. */
function naoExiste(erro: unknown): boolean {
  if (erro instanceof EscritaRecusada) return true;
  return erro instanceof HttpErrorResponse && [400, 404, 422].includes(erro.status);
}
