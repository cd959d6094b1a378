import { type Signal, signal } from '@angular/core';
import { finalize, switchMap, timer } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';

/**
 * How long a request waits before it is sent, in ms: until then a newer one may replace it. Requests from
 * scrolling wait longer.
 */
const PAUSA = 1000;
const PAUSA_DA_ROLAGEM = 500;

type Opcoes<T, P> = Parameters<typeof listaPaginada<T, P>>[0];

export interface ListaComPausa<T, P> {
  lista: ReturnType<typeof listaPaginada<T, P>>;
  /** Whether the first page for the current parameters is still missing. */
  comecando: Signal<boolean>;
  /** Loads the next page after a pause. Call it with the event of an `ion-infinite-scroll`. */
  rolar: (evento: Event) => void;
  /** Loads the next page without a pause. */
  continuar: () => void;
  /** Loads the first page again without a pause. */
  atualizar: (evento?: Event) => void;
}

/**
 * A `listaPaginada` that saves requests. Filters and scrolling wait for a moment, in which a newer request
 * replaces the waiting one. What the member asks for explicitly is sent at once.
 */
export function listaComPausa<T, P = null>({
  stream,
  ...opcoes
}: Opcoes<T, P>): ListaComPausa<T, P> {
  const comecando = signal(true);
  let pausa = PAUSA;
  const lista = listaPaginada<T, P>({
    ...opcoes,
    stream: (pedido) => {
      comecando.set(pedido.pagina === 1 && pausa > 0);
      return timer(pausa).pipe(
        switchMap(() => stream(pedido)),
        finalize(() => comecando.set(false)),
      );
    },
  });
  const depoisDe = (espera: number, pedir: () => void) => {
    pausa = espera;
    pedir();
    pausa = PAUSA;
  };
  return {
    lista,
    comecando,
    rolar: (evento) => depoisDe(PAUSA_DA_ROLAGEM + PAUSA, () => lista.next(evento)),
    continuar: () => depoisDe(0, () => lista.next()),
    atualizar: (evento) => depoisDe(0, () => lista.reload(evento)),
  };
}
