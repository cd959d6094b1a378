import { EMPTY, type Observable, catchError, concat, defaultIfEmpty, of, switchMap } from 'rxjs';

/** Whoever sends the same rows a little differently each time is asked no further. */
const MAXIMO = 20;

/**
 * For a list that must be whole, of a back end that may or may not send it in pages: gives what has come
 * so far with each page. One that comes again, is empty or can't be had is the end.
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
        const resto = seguir(pagina + 1, todas, esta).pipe(catchError(() => EMPTY));
        return concat(of(todas), resto);
      }),
    );
  return seguir(1, [], '').pipe(defaultIfEmpty<T[], T[]>([]));
}
