import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { ResultadoFiltroStoreService } from './resultado-filtro-store-service';

/** Results without a search, after a reload, would be providers that don't do what was looked for. */
@Service()
export class ComPesquisaGuard implements Guard {
  private readonly filtroStore = inject(ResultadoFiltroStoreService);
  private readonly router = inject(Router);

  canActivate() {
    return this.filtroStore.pesquisou() || this.router.parseUrl('/guia-medico/buscar-medicos');
  }
}
