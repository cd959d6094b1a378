import { type Observable, of, throwError } from 'rxjs';

import { todasAsPaginas } from './todas-as-paginas';

const falha = throwError(() => new Error('404'));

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
  ['a second page that fails', [of([1, 2]), falha], [[1, 2]]],
  ['nothing', [of([])], [[]]],
])('gives the whole list of a back end that answers with %s', (_, paginas, esperadas) => {
  const recebidas: number[][] = [];
  todasAsPaginas((pagina) => paginas[pagina - 1]).subscribe((lista) => recebidas.push(lista));
  expect(recebidas).toEqual(esperadas);
});

it('fails when the first page does', () => {
  const error = vi.fn();
  todasAsPaginas(() => falha).subscribe({ error });
  expect(error).toHaveBeenCalled();
});
