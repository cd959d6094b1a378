import { Service, inject } from '@angular/core';
import { type ActivatedRouteSnapshot, Router, type RouterStateSnapshot } from '@angular/router';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Guard } from '#core/navigation/rota';

/** After a reload nobody knows any more which section the choice was for; the emergency care says so. */
@Service()
export class ComAtendimentoGuard implements Guard {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly router = inject(Router);

  canActivate({ queryParamMap }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot) {
    return (
      queryParamMap.has('programa') ||
      !!this.navegacaoService.obterRegistros(url)['secao'] ||
      this.router.parseUrl('/orbel/home')
    );
  }
}
