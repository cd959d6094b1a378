import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/**
 * The errand that the member is at, or on the way to. A message opens its page above what they have begun:
 * that is another errand, which ends when its pages close. The navigation tells it.
 */
export const pedido = { atual: {} };

/**
 * What an errand holds lives and ends with it. For what several of its pages write to in a root service; a
 * store extends `StoreDoPedido`.
 *
 *     private readonly doPedido = doPedido(() => ({ rosto: '' }));
 *
 *     this.doPedido().rosto = rosto;
 */
export function doPedido<T extends object>(novo: () => T): () => T {
  let deCada = new WeakMap<object, T>();
  aoEncerrarSessao(() => (deCada = new WeakMap()));
  return () => {
    const deste = deCada.get(pedido.atual) ?? novo();
    deCada.set(pedido.atual, deste);
    return deste;
  };
}

/**
 * For what a page does as it closes, or once an answer has come: by then the member may be at another errand.
 *
 *     inject(DestroyRef).onDestroy(nestePedido(() => this.store.limparBusca()));
 */
export function nestePedido<A extends unknown[]>(fazer: (...com: A) => void): (...com: A) => void {
  const deste = pedido.atual;
  return (...com) => {
    const { atual } = pedido;
    pedido.atual = deste;
    try {
      fazer(...com);
    } finally {
      pedido.atual = atual;
    }
  };
}
