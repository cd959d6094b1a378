import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { environment } from '#core/config/environment';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';

/** Whether the build has the wellness area, and the member is old enough for it. */
export function podeBemEstar(usuario?: Usuario): boolean {
  return environment.rn_tembemestar === 'true' && !usuario?.isUsuarioMenor17;
}

/** Whether the member may use the wellness area, and it is switched on. */
export function temBemEstar(): Signal<boolean> {
  const atual = toSignal(inject(AuthService).currentUser);
  const plataformas = toSignal(inject(ConfigStore).select('plataformas'));
  return computed(() => {
    const plataforma = plataformas()?.find(({ tipo }) => tipo === TipoPlataforma.BemEstar);
    return podeBemEstar(atual()?.usuario) && (plataforma?.ativo ?? true);
  });
}
