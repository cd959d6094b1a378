import { Injector, Service, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';

/**
 * The guard of the insurer's home. It lets members in, and checks in the background whether their password is
 * too old.
 */
@Service()
export class ForcarResetSenhaDezevizGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);

  async canActivate(): Promise<boolean> {
    if (!ehSeguradora()) return true;
    const usuario =
      this.authService.currentUserValue ?? (await this.authService.currentUserPromisse);
    if (usuario?.token) return this.validarResetSenhaDezeviz(usuario.usuario.cpf);
    void this.navegacaoService.abrirComoRaiz('/login');
    return false;
  }

  validarResetSenhaDezeviz(cpf: string): true {
    // If the check fails, the member stays on the home. The next visit checks again.
    this.verificar(cpf).catch((erro: unknown) => console.warn(erro));
    return true;
  }

  private async verificar(cpf: string): Promise<void> {
    const { ForcarResetSenhaDezevizService } = await import('./forcar-reset-senha-dezeviz-service');
    const service = this.injector.get(ForcarResetSenhaDezevizService);
    const { redefinirSenha } = await firstValueFrom(service.getDadosUsuarioPortalPf(cpf));
    // Show nothing if the member has logged out during the check.
    const { token, usuario } = this.authService.currentUserValue ?? {};
    if (redefinirSenha && token && usuario?.cpf === cpf) await service.exibirModalResetSenha();
  }
}
