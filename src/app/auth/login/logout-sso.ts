import { Injector, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { ehAndroid } from '#core/config/plataforma';
import type { ConfiguracaoKeycloak } from '#core/session/auth-service';

/** Ends the member's session at the single-sign-on server; its client loads with the first log-out. */
export function logoutSso(): (sso: ConfiguracaoKeycloak) => Promise<void> {
  const injector = inject(Injector);
  return async ({ realmKeycloak = '', clientIdKeycloak = '' }) => {
    // The back end may name a server that this build doesn't use. Without the server's URL, the app has no
    // session there.
    if (!environment.api_url_keycloak) return;
    const [{ KeycloakPlugin }, { NavegadorSsoService }] = await Promise.all([
      import('./keycloak-plugin'),
      import('./navegador-sso-service'),
    ]);
    const platform = ehAndroid() ? 'android' : '';
    const cliente = await KeycloakPlugin.getInstance(
      { platform, realmKeycloak, clientIdKeycloak },
      injector.get(NavegadorSsoService).ir,
    );
    await cliente.logout();
  };
}
