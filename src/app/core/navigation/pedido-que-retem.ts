import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { FormulariosAbertos } from './formularios-abertos';

/** Those on their way. */
@Service()
export class PedidosQueRetem {
  readonly aCaminho = new Set<PedidoQueRetem>();

  constructor() {
    inject(FormulariosAbertos).avisarAoFechar(() => this.aCaminho.size > 0);
  }

  /** Whether another page may cover the one shown; it tells why not. */
  podemEsperar(): boolean {
    return [...this.aCaminho].every((pedido) => pedido.podeSair());
  }
}

/**
 * For bookings only: one page back lies the agenda, where the same would be booked again meanwhile. The
 * member stays until the outcome is there, and is told why. Whatever else is sent takes `EnvioUnico`, and
 * the member may leave.
 *
 *     canDeactivate(): boolean { return this.pedido.podeSair(); }
 */
export class PedidoQueRetem {
  private readonly aviso = inject(AvisoService);
  private readonly pedidos = inject(PedidosQueRetem).aCaminho;
  private espera?: Promise<HTMLIonToastElement>;

  async fazer<T>(pedido: Observable<T>): Promise<T> {
    this.pedidos.add(this);
    try {
      return await firstValueFrom(pedido);
    } finally {
      this.pedidos.delete(this);
      void this.espera?.then((aviso) => aviso.dismiss());
      this.espera = undefined;
    }
  }

  podeSair(): boolean {
    const livre = !this.pedidos.has(this);
    if (!livre) {
      this.espera ??= this.aviso.manter(
        'O seu pedido ainda está sendo enviado. Aguarde o resultado nesta página.',
      );
    }
    return livre;
  }
}
