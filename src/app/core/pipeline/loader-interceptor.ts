import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, finalize } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { type Interceptor, ehDoBackEnd, ehLeitura } from '#core/http/interceptor';
import { LoaderService } from '#core/http/loader-service';
import { Retorno } from '#core/http/retorno';

/**
 * Shows the loading sign while requests to the back end are running, until the last one that wants the sign has
 * ended.
 */
@Service()
export class LoaderInterceptor implements Interceptor {
  private readonly loaderService = inject(LoaderService);
  private readonly retorno = inject(Retorno);
  private abertos = 0;

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    if (!conta(request.url)) return next(request);
    const { headers } = request;
    if ((headers.get('hideloading') || 'false') !== 'false') {
      if (ehSeguradora()) this.loaderService.hide();
      return next(request);
    }
    // No loading sign if the page loads its data anew after the member's return to the app. They can go on
    // using the page as it is.
    if (ehLeitura(request) && (this.retorno.semToque || this.loaderService.paginaEmUso))
      return next(request);
    this.abertos++;
    this.loaderService.show(Number(headers.get('loadingduration')) || undefined);
    return next(request).pipe(
      finalize(() => {
        if (--this.abertos === 0) this.loaderService.hide();
      }),
    );
  }
}

function conta(url: string): boolean {
  return (
    ehDoBackEnd(url) &&
    !url.includes('api/Login/corretora') &&
    !url.includes('refresh-token') &&
    (ehSeguradora() || !url.includes('dezeviz'))
  );
}
