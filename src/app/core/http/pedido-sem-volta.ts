import { type Observable, firstValueFrom } from 'rxjs';

/**
 * Requests that leaving the page would not take back, only hide what came of them: a booking, say. The
 * page's `canDeactivate()` waits while one is on its way.
 */
export class PedidoSemVolta {
  aCaminho = false;

  async fazer<T>(pedido: Observable<T>): Promise<T> {
    this.aCaminho = true;
    try {
      return await firstValueFrom(pedido);
    } finally {
      this.aCaminho = false;
    }
  }
}
