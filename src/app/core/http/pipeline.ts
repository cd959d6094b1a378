import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';

import { AuthInterceptor } from './auth-interceptor';

/**
 * What every request passes, outermost first. Each is created by the first request: they need
 * services that send requests themselves.
 */
export const pipeline = [AuthInterceptor].map(
  (Interceptor): HttpInterceptorFn =>
    (request, next) =>
      inject(Interceptor).intercept(request, next),
);
