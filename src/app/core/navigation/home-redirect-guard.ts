import { Service, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';

import { ehFaculdade } from '#core/config/environment';
import { NavegacaoService } from './navegacao-service';

/** The empty path has no page of its own: it opens the build's home. */
@Service()
export class HomeRedirectGuard implements CanActivate {
  private readonly navegacaoService = inject(NavegacaoService);

  canActivate(): boolean {
    void this.navegacaoService.abrirComoRaiz(
      ehFaculdade() ? '/faculdadevestra/home' : '/orbel/home',
    );
    return false;
  }
}
