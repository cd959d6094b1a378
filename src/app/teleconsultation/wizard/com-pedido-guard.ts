import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { SharedTeleconsultaService } from './shared-teleconsulta-service';

/** The steps after the form need its choices: without them, after a reload, the request begins anew. */
@Service()
export class ComPedidoGuard implements Guard {
  private readonly router = inject(Router);
  private readonly shared = inject(SharedTeleconsultaService);

  canActivate() {
    return (
      !!this.shared.pedido().especialidade ||
      this.router.parseUrl('/produtos/saude-singular-teleconsulta')
    );
  }
}
