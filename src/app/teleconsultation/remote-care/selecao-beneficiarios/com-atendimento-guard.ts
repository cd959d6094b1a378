import { Service, inject } from '@angular/core';
import { type ActivatedRouteSnapshot, Router, type RouterStateSnapshot } from '@angular/router';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { Guard } from '#core/navigation/rota';

/**
 * The page needs to know what to open for the chosen person: the emergency care, which the URL names, or a
 * section. A reload loses the section: then the home opens instead.
 */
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
