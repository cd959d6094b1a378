import { Injector, inject } from '@angular/core';
import { type Observable, defer, switchMap } from 'rxjs';

import type { PontuacaoSaude } from '#core/member/pontuacao-saude';
import { TokenGuardado } from '../shared/gateway/token-guardado';

/* What the rest of the app asks of the wellness area, whose code loads only when it is asked. */

export function tokenBemEstar(): () => { token: string } | null {
  const guardado = inject(TokenGuardado);
  return () => guardado.atual;
}

export function jaAcessouBemEstar(): () => Promise<unknown> {
  const injector = inject(Injector);
  return () =>
    import('./onboarding/bem-estar-onboarding-service').then((m) =>
      injector.get(m.BemEstarOnboardingService).jaAcessouOnboarding(),
    );
}

export function pontuacaoDoDia(): () => Observable<PontuacaoSaude> {
  const injector = inject(Injector);
  return () =>
    defer(() => import('./home/homepage-service')).pipe(
      switchMap((m) => injector.get(m.HomepageService).acompanharPontuacaoDeHoje()),
    );
}
