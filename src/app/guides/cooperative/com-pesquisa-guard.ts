import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { ResultadoFiltroStoreService } from './resultado-filtro-store-service';

/**
 * Opens the results only after a search. A reload loses the search: the results would be providers that the
 * member didn't look for.
 */
@Service()
export class ComPesquisaGuard implements Guard {
  private readonly filtroStore = inject(ResultadoFiltroStoreService);
  private readonly router = inject(Router);

  canActivate() {
    return this.filtroStore.pesquisou() || this.router.parseUrl('/guia-medico/buscar-medicos');
  }
}
