import { type Observable, catchError, map, switchMap, throwError } from 'rxjs';

import { EscritaRecusada, naoRespondeu } from './desfecho';

/**
 * ```ts
 * const pedido = sobreOAtual(dadosSeHouver(this.service.ler(id)), (atual) =>
 *   this.service.mudar({ ...atual, ...oQueMudou(this.form.getRawValue(), this.mostrado) }),
 * );
 * ```
 *
 * Sends a record that the back end takes whole. It is read right before, so that nothing is undone that was
 * changed elsewhere since the page opened. When it can't be read, nothing is sent.
 */
export function sobreOAtual<T, R>(
  leitura: Observable<T | null | undefined>,
  enviar: (atual: T) => Observable<R>,
): Observable<R> {
  return lerAntesDeEnviar(leitura).pipe(switchMap(enviar));
}

/**
 * What nothing can be sent without: a record that is read, or files that go ahead. When the connection breaks over
 * it, what the member sends has not arrived.
 */
export function lerAntesDeEnviar<T>(leitura: Observable<T | null | undefined>): Observable<T> {
  return leitura.pipe(
    catchError((erro: unknown) =>
      throwError(() => (naoRespondeu(erro) ? new EscritaRecusada() : erro)),
    ),
    map((atual) => {
      if (!atual) throw new EscritaRecusada();
      return atual;
    }),
  );
}

/** What the member has changed of the values that a form showed. */
export function oQueMudou<T extends object>(valores: T, mostrados: T): Partial<T> {
  const mudou = ([nome, valor]: [string, unknown]) => valor !== mostrados[nome as keyof T];
  return Object.fromEntries(Object.entries(valores).filter(mudou)) as Partial<T>;
}
