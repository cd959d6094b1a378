import { Service, inject } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';

import { LoaderService } from '#core/http/loader-service';
import type { Guard } from '#core/navigation/rota';

/** Reads the tab from the last segment of the URL, and passes it to the benefits page. */
@Service()
export class OfertasParametroGuard implements Guard {
  private readonly loaderService = inject(LoaderService);

  canActivate({ params }: ActivatedRouteSnapshot): true {
    if (params['id']) this.loaderService.parametro = params['id'];
    return true;
  }
}
