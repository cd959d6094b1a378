import { Service, inject } from '@angular/core';

import type { Guard } from '#core/navigation/rota';
import { AuthService } from '#core/session/auth-service';

/**
 * For pages that are open to all but differ for members: waits until the session has been read from the phone.
 */
@Service()
export class SessaoLidaGuard implements Guard {
  private readonly authService = inject(AuthService);

  async canActivate(): Promise<boolean> {
    if (!this.authService.currentUserValue) await this.authService.currentUserPromisse;
    return true;
  }
}
