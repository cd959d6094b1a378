import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AuthService } from './auth-service';

/** Lets logged-in members through, and leads everybody else to the login page. */
@Service()
export class AuthGuard {
  private readonly authService = inject(AuthService);
  private readonly navController = inject(NavController);

  async canActivate(): Promise<boolean> {
    const usuario =
      this.authService.currentUserValue ?? (await this.authService.currentUserPromisse);
    if (usuario?.token) return true;
    void this.navController.navigateRoot('/login');
    return false;
  }
}
