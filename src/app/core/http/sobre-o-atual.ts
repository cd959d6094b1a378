import { type Observable, catchError, map, switchMap, throwError } from 'rxjs';

import { EscritaRecusada, naoRespondeu } from './desfecho';

/**
 * Sends a record that the back end only takes as a whole. The record is read again right before: so it undoes
 * nothing that was changed elsewhere since the page opened. If it can't be read, nothing is sent.
 *
 *     const pedido = sobreOAtual(dadosSeHouver(this.service.ler(id)), (atual) =>
 *       this.service.mudar({ ...atual, ...oQueMudou(this.form.getRawValue(), this.mostrado) }),
 *     );
 */
export function sobreOAtual<T, R>(
  leitura: Observable<T | null | undefined>,
  enviar: (atual: T) => Observable<R>,
): Observable<R> {
  return lerAntesDeEnviar(leitura).pipe(switchMap(enviar));
}

/**
 * For a step that must succeed before anything is sent: reading a record, or uploading files. If the connection
 * breaks during this step, nothing of what the member sends has arrived.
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

/** The values of a form that the member has changed. */
export function oQueMudou<T extends object>(valores: T, mostrados: T): Partial<T> {
  const mudou = ([nome, valor]: [string, unknown]) => valor !== mostrados[nome as keyof T];
  return Object.fromEntries(Object.entries(valores).filter(mudou)) as Partial<T>;
}
