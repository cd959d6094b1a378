import { InjectionToken, Service, inject } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';

import { NavegacaoService } from './navegacao-service';

/** Whether the member has completed the onboarding of the wellness area. */
export const JA_ACESSOU_BEM_ESTAR = new InjectionToken<() => Promise<unknown>>(
  'JA_ACESSOU_BEM_ESTAR',
  { factory: () => () => Promise.resolve(true) },
);

@Service()
export class BemEstarOnboardingGuard implements CanActivate {
  private readonly jaAcessou = inject(JA_ACESSOU_BEM_ESTAR);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly router = inject(Router);

  async canActivate(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<boolean> {
    if (url.includes('onboarding') || (await this.jaAcessou())) return true;
    // While `jaAcessou` was loading, a message or a tap may have opened another page. Then don't open the
    // onboarding.
    if (String(this.router.currentNavigation()?.finalUrl) === url) {
      void this.navegacaoService.avancar('/zad-iziro/onboarding');
    }
    return false;
  }
}
