import { Service, inject } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';

import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';

/** Sends members who are too young for the wellness area to the home, whichever link or message led here. */
@Service()
export class IdadeMinimaGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly router = inject(Router);

  async canActivate(): Promise<GuardResult> {
    if (!(await this.authService.currentUserPromisse)?.usuario.isUsuarioMenor17) return true;
    void this.avisoService.mostrar('O Zad-Iziro é para quem tem 17 anos ou mais.');
    return this.router.parseUrl('/');
  }
}
