import { Service, inject } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';

import { LoaderService } from '#core/http/loader-service';
import type { Guard } from '#core/navigation/rota';

/** Hands the tab that an address names in its last segment to the page of the benefits. */
@Service()
export class OfertasParametroGuard implements Guard {
  private readonly loaderService = inject(LoaderService);

  canActivate({ params }: ActivatedRouteSnapshot): true {
    if (params['id']) this.loaderService.parametro = params['id'];
    return true;
  }
}
