/*
 * Feeds the page loader prepared answers and checks the growing lists it gives, where it stops,
 * and when it fails instead.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { type Observable, of, throwError } from 'rxjs';

import { todasAsPaginas } from './todas-as-paginas';

const falha = (status: number) => throwError(() => new HttpErrorResponse({ status }));

it.each<[string, Observable<number[]>[], number[][]]>([
  [
    'pages',
    [of([1, 2]), of([3]), of([])],
    [
      [1, 2],
      [1, 2, 3],
    ],
  ],
  ['the same page always', [of([1, 2]), of([1, 2])], [[1, 2]]],
  ['no second page', [of([1, 2]), falha(404)], [[1, 2]]],
  ['nothing', [of([])], [[]]],
])('gives the whole list of a back end that answers with %s', (_, paginas, esperadas) => {
  const recebidas: number[][] = [];
  // Page numbers start at 1, so page 1 takes the answer at index 0.
  todasAsPaginas((pagina) => paginas[pagina - 1]).subscribe((lista) => recebidas.push(lista));
  expect(recebidas).toEqual(esperadas);
});

// A 404 ends the list from page 2 on, but fails on page 1, whose request has no catchError around
// it.
it.each([
  ['the first page does', [falha(404)]],
  ['a further one has not come', [of([1, 2]), falha(500)]],
])('fails when %s', (_, paginas) => {
  const error = vi.fn();
  todasAsPaginas((pagina) => paginas[pagina - 1]).subscribe({ error });
  expect(error).toHaveBeenCalled();
});
