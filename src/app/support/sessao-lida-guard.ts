import { Service, inject } from '@angular/core';

import type { Guard } from '#core/navigation/rota';
import { AuthService } from '#core/session/auth-service';

/** Open to all, but different for members: at the start the page waits until it is known who is there. */
@Service()
export class SessaoLidaGuard implements Guard {
  private readonly authService = inject(AuthService);

  async canActivate(): Promise<boolean> {
    if (!this.authService.currentUserValue) await this.authService.currentUserPromisse;
    return true;
  }
}
