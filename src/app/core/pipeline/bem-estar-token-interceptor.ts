import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { InjectionToken, Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { type Interceptor, ehDoBackEnd } from '#core/http/interceptor';

/** The access token that the wellness area holds now, if any. */
export const TOKEN_BEM_ESTAR = new InjectionToken<() => { token?: string } | null | undefined>(
  'TOKEN_BEM_ESTAR',
  { factory: () => () => null },
);

/** Sends the token of the wellness area to our own back end, and to no other server. */
@Service()
export class BemEstarTokenInterceptor implements Interceptor {
  private readonly obterToken = inject(TOKEN_BEM_ESTAR);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const token = this.obterToken()?.token;
    return next(
      token && ehDoBackEnd(request.url)
        ? request.clone({ setHeaders: { 'x-zad-iziro': String(token) } })
        : request,
    );
  }
}
