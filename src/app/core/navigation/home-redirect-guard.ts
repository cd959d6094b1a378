import { Service, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';

import { enderecoDaHome } from './endereco-da-home';
import { NavegacaoService } from './navegacao-service';

/** The empty path has no page of its own: it opens the build's home. */
@Service()
export class HomeRedirectGuard implements CanActivate {
  private readonly navegacaoService = inject(NavegacaoService);

  canActivate(): boolean {
    void this.navegacaoService.abrirComoRaiz(enderecoDaHome());
    return false;
  }
}
