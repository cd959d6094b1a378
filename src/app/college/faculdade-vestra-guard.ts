import { Service, inject } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { ehFaculdade } from '#core/config/environment';
import { motivoDaFalha } from '#core/http/desfecho';
import type { Guard } from '#core/navigation/rota';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { marcarLugar } from '#core/state/ainda-aqui';

/**
 * In the other apps, only members with an account at the college may enter. The others are offered an account.
 */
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

    const aCaminho = marcarLugar();
    const pedido = (await this.faculdadeVestraService()).obterAluno();
    let motivo: string | null | undefined;
    try {
      const resposta = await firstValueFrom(pedido);
      if (resposta && !resposta.hasNotifications) {
        return !!resposta.data || this.router.parseUrl('/faculdadevestra/onboarding-pre-cadastro');
      }
      motivo = resposta?.mensagem;
    } catch (erro) {
      motivo = motivoDaFalha(erro);
    }
    if (!aCaminho()) return false;
    const texto = motivo || 'Não foi possível abrir a Faculdade Vestra. Tente novamente.';
    void this.avisoService.mostrar(texto, 5000, 'danger');
    // If the app was opened with this URL, there is no page to stay on: open the home.
    return this.router.lastSuccessfulNavigation() ? false : this.router.parseUrl('/');
  }
}
