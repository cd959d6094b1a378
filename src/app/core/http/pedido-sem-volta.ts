import { inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { AvisoService } from '../overlays/aviso-service';

const DURACAO = 3000;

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
  private avisouEm = -Infinity;

  async fazer<T>(pedido: Observable<T>): Promise<T> {
    this.aCaminho = true;
    try {
      return await firstValueFrom(pedido);
    } finally {
      this.aCaminho = false;
    }
  }

  podeSair(): boolean {
    if (this.aCaminho && performance.now() - this.avisouEm > DURACAO) {
      this.avisouEm = performance.now();
      void this.aviso.mostrar(
        'O seu pedido ainda está sendo enviado. Aguarde o resultado nesta página.',
        DURACAO,
      );
    }
    return !this.aCaminho;
  }
}
