import { type Signal, signal } from '@angular/core';
import { finalize, switchMap, timer } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';

/** How long a request may still be replaced by a newer one, and a scroll by another, in ms. */
const PAUSA = 1000;
const PAUSA_DA_ROLAGEM = 500;

type Opcoes<T, P> = Parameters<typeof listaPaginada<T, P>>[0];

export interface ListaComPausa<T, P> {
  lista: ReturnType<typeof listaPaginada<T, P>>;
  /** The first page of these parameters is still to come. */
  comecando: Signal<boolean>;
  /** For an `ionInfinite`. */
  rolar: (evento: Event) => void;
  /** The page that is due, at once. */
  continuar: () => void;
  /** The first page again, at once. */
  atualizar: (evento?: Event) => void;
}

/**
 * A `listaPaginada` that spares the back end: what members change or scroll past within a second asks
 * for nothing. What they wait for is asked at once.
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
