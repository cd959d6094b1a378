import { inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';

/**
 * For bookings only: one page back lies the agenda, where the same would be booked again meanwhile. The
 * member stays until the outcome is there, and is told why. Whatever else is sent takes `EnvioUnico`, and
 * the member may leave.
 *
 *     canDeactivate(): boolean { return this.pedido.podeSair(); }
 */
export class PedidoSemVolta {
  private readonly aviso = inject(AvisoService);
  private aCaminho = false;
  private espera?: Promise<HTMLIonToastElement>;

  async fazer<T>(pedido: Observable<T>): Promise<T> {
    this.aCaminho = true;
    try {
      return await firstValueFrom(pedido);
    } finally {
      this.aCaminho = false;
      void this.espera?.then((aviso) => aviso.dismiss());
      this.espera = undefined;
    }
  }

  podeSair(): boolean {
    if (this.aCaminho) {
      this.espera ??= this.aviso.manter(
        'O seu pedido ainda está sendo enviado. Aguarde o resultado nesta página.',
      );
    }
    return !this.aCaminho;
  }
}
