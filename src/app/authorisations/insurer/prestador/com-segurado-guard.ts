import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import { AutorizacoesBuscaPrestadorStore } from '../../autorizacoes-busca-prestador-store';

/** The search for a provider belongs to a request. After a reload there is no request: go back to its form. */
@Service()
export class ComSeguradoGuard implements Guard {
  private readonly router = inject(Router);
  private readonly store = inject(AutorizacoesBuscaPrestadorStore);

  canActivate() {
    return (
      !!this.store.getSnapshot().segurado ||
      this.router.parseUrl('/produtos/saude-seguradora-autorizacoes/solicitar')
    );
  }
}
