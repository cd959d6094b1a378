import { Service, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';

import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import { ForcarAtualizarAppService } from './forcar-atualizar-app-service';

/**
 * For the college's home. Checks the session's time and the app's version in the background, and lets everybody
 * through.
 */
@Service()
export class TempoSessaoGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly forcarAtualizarAppService = inject(ForcarAtualizarAppService);
  private readonly tempoSessaoService = inject(TempoSessaoService);

  canActivate(): boolean {
    if (this.authService.currentUserValue?.token) {
      this.forcarAtualizarAppService.verificarVersaoForcaAtualizarApp();
      void this.tempoSessaoService.iniciarJobTempoSessao(1000);
    }
    return true;
  }
}
