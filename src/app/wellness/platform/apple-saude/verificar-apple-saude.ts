import { Injector, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ehIos } from '#core/config/plataforma';
import { AuthService } from '#core/session/auth-service';

/** For the homes: sends what is new in an iPhone's health data. No other phone loads the code. */
export function verificarAppleSaude(): () => void {
  const injector = inject(Injector);
  const authService = inject(AuthService);
  return () => {
    const menor = authService.currentUserValue?.usuario.isUsuarioMenor17;
    if (!ehIos() || environment.rn_tembemestar !== 'true' || menor) return;
    import('./gadgets-health-kit-service')
      .then((m) => injector.get(m.GadgetsHealthKitService).verificarAtualizacao())
      .catch((erro: unknown) => console.warn('[Healthkit] Error ao verificar atualização', erro));
  };
}
