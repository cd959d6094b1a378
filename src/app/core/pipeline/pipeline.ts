import type { HttpInterceptorFn } from '@angular/common/http';
import { type Type, inject } from '@angular/core';

import type { Interceptor } from '#core/http/interceptor';
import { TextosInterceptor } from '#core/http/textos-interceptor';
import { AuthInterceptor } from './auth-interceptor';
import { BemEstarTokenInterceptor } from './bem-estar-token-interceptor';
import { ErrorInterceptor } from './error-interceptor';
import { LoaderInterceptor } from './loader-interceptor';
import { OfflineInterceptor } from './offline-interceptor';
import { RepeticaoInterceptor } from './repeticao-interceptor';

/**
 * Every request passes these interceptors in this order, and its answer in the opposite order. The one that
 * repeats failed requests is last: the others never see a failure that the second attempt has solved.
 */
const estacoes: Type<Interceptor>[] = [
  AuthInterceptor,
  ErrorInterceptor,
  LoaderInterceptor,
  BemEstarTokenInterceptor,
  OfflineInterceptor,
  TextosInterceptor,
  RepeticaoInterceptor,
];

/** Each is created by the first request: they need services that send requests themselves. */
export const pipeline = estacoes.map(
  (estacao): HttpInterceptorFn =>
    (request, next) =>
      inject(estacao).intercept(request, next),
);
