import type { HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Service, inject } from '@angular/core';

import { environment } from '../config/environment';
import { AuthService } from '../session/auth-service';

/** Sends the session token to the back end, and to nobody else. */
@Service()
export class AuthInterceptor {
  private readonly authService = inject(AuthService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): ReturnType<HttpHandlerFn> {
    const token = this.authService.currentUserValue?.token;
    if (!token || !request.url.startsWith(environment.apiUrl)) return next(request);
    return next(request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }));
  }
}
