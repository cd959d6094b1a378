import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { FormulariosAbertos } from './formularios-abertos';

/** The running requests that keep the member on their page. */
@Service()
export class PedidosQueRetem {
  readonly aCaminho = new Set<PedidoQueRetem>();

  constructor() {
    inject(FormulariosAbertos).avisarAoFechar(() => this.aCaminho.size > 0);
    aoEncerrarSessao(() => this.aCaminho.forEach((pedido) => pedido.soltar()));
  }

  /** Whether another page may cover the current one. If not, a toast tells the member why. */
  podemEsperar(): boolean {
    return [...this.aCaminho].every((pedido) => pedido.podeSair());
  }
}

/**
 * For bookings only. While the request is running, the member can't leave the page, and is told why. One page
 * back is the list of free times, where they could book the same again. For all other requests, use
 * `EnvioUnico`, with which the member may leave.
 *
 *     canDeactivate(): boolean { return this.pedido.podeSair(); }
 */
export class PedidoQueRetem {
  private readonly aviso = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly pedidos = inject(PedidosQueRetem).aCaminho;
  private espera?: Promise<HTMLIonToastElement>;

  /**
   * If the session ends first, the promise never settles: the next member must neither read the outcome nor be
   * led to another page.
   */
  async fazer<T>(pedido: Observable<T>): Promise<T> {
    this.pedidos.add(this);
    try {
      return await this.fimDeSessao.nestaSessao(firstValueFrom(pedido));
    } finally {
      this.soltar();
    }
  }

  /** The member may leave the page again. */
  soltar(): void {
    this.pedidos.delete(this);
    void this.espera?.then((aviso) => aviso.dismiss());
    this.espera = undefined;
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
