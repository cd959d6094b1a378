import { Service, inject } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { ehFaculdade, ehSeguradora } from '../core/config/environment';
import type { Guard } from '../core/navigation/rota';
import { servicoAoUsar } from '../core/navigation/servico-ao-usar';
import { AvisoService } from '../core/overlays/aviso-service';
import { AuthService } from '../core/session/auth-service';

/** In the other apps only students come in; everybody else is offered an account. */
@Service()
export class FaculdadeVestraGuard implements Guard {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly faculdadeVestraService = servicoAoUsar(() =>
    import('./faculdade-vestra-service').then((m) => m.FaculdadeVestraService),
  );
  private readonly router = inject(Router);

  async canActivate(): Promise<GuardResult> {
    if (ehFaculdade()) return true;
    if (this.authService.currentUserValue?.usuario.estaCadastradoNaFaculdadeVestra) return true;

    const pedido = (await this.faculdadeVestraService()).obterAluno();
    const resposta = await firstValueFrom(pedido).catch(() => null);
    if (resposta && !resposta.hasNotifications) {
      return !!resposta.data || this.router.parseUrl('/faculdadevestra/onboarding-pre-cadastro');
    }
    // The other apps have a general error window.
    if (ehSeguradora()) {
      void this.avisoService.mostrar('Não foi possível abrir a Faculdade Vestra. Tente novamente.');
    }
    // Who opened the app with this address has no page to stay on.
    return this.router.lastSuccessfulNavigation() ? false : this.router.parseUrl('/');
  }
}
