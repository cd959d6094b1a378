import { type Observable, firstValueFrom } from 'rxjs';

/**
 * For bookings only: one page back lies the agenda, where the same would be booked again meanwhile. The
 * page's `canDeactivate()` waits while one is on its way. Whatever else is sent takes `EnvioUnico`, and
 * the member may leave.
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
