import { Injector, inject } from '@angular/core';
import { type Observable, defer, switchMap } from 'rxjs';

import type { PontuacaoDoDia } from '#core/member/pontuacao-saude';
import { AuthService } from '#core/session/auth-service';
import { TokenGuardado } from '../shared/gateway/token-guardado';

/* What the rest of the app asks of the wellness area, whose code loads only when it is asked. */

export function tokenBemEstar(): () => { token: string } | null {
  const guardado = inject(TokenGuardado);
  return () => guardado.atual;
}

export function jaAcessouBemEstar(): () => Promise<unknown> {
  const injector = inject(Injector);
  const authService = inject(AuthService);
  return async () => {
    // Members who are too young for the wellness area must not be led to its first steps.
    if (authService.currentUserValue?.usuario.isUsuarioMenor17) return true;
    const m = await import('./onboarding/bem-estar-onboarding-service');
    return injector.get(m.BemEstarOnboardingService).jaAcessouOnboarding();
  };
}

export function pontuacaoDoDia(): () => Observable<PontuacaoDoDia> {
  const injector = inject(Injector);
  return () =>
    defer(() => import('./home/homepage-service')).pipe(
      switchMap((m) => injector.get(m.HomepageService).acompanharPontuacaoDeHoje()),
    );
}
