import { Service, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';

import { NavegacaoService } from '../navigation/navegacao-service';
import { AuthService } from './auth-service';
import { TempoSessaoService } from './tempo-sessao-service';

/** Lets logged-in members through, and leads everybody else to the login page. */
@Service()
export class AuthGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly tempoSessaoService = inject(TempoSessaoService);

  async canActivate(): Promise<boolean> {
    const usuario =
      this.authService.currentUserValue ?? (await this.authService.currentUserPromisse);
    if (usuario?.token) {
      void this.tempoSessaoService.verificar();
      return true;
    }
    void this.navegacaoService.abrirComoRaiz('/login');
    return false;
  }
}
