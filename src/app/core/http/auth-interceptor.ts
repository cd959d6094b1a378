import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, catchError, defer, from, switchMap, throwError } from 'rxjs';

import { environment } from '../config/environment';
import { AuthService } from '../session/auth-service';
import { RefreshTokenService } from '../session/refresh-token-service';
import { tokenExpirou } from '../session/token';
import { SelecaoBeneficiarioStoreService } from '../state/selecao-beneficiario-store-service';
import { type Interceptor, PRIMEIRA_TENTATIVA, pertenceA, tokenRecusado } from './interceptor';

/**
 * Tells our back ends, and nobody else, who is asking and for which plan and person. A token that has
 * expired or is refused is renewed once, without the caller noticing.
 */
@Service()
export class AuthInterceptor implements Interceptor {
  private readonly authService = inject(AuthService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const { apiUrl, apiUrlGuiaMedicoDezeviz, apiUrlGuiaOdonto } = environment;
    const token = this.authService.currentUserValue?.token;
    if (
      !token ||
      request.url.includes('refresh-token') ||
      !pertenceA(request.url, apiUrl, apiUrlGuiaMedicoDezeviz, apiUrlGuiaOdonto)
    ) {
      return next(request);
    }
    const identificado = this.identificar(request);
    const renovarEEnviar = () =>
      defer(() => from(this.refreshTokenService.refreshToken())).pipe(
        switchMap(() => next(this.autorizar(identificado))),
      );
    if (tokenExpirou(token)) return renovarEEnviar();

    const primeira = this.autorizar(identificado);
    primeira.context.set(PRIMEIRA_TENTATIVA, true);
    return next(primeira).pipe(
      catchError((erro: unknown) => {
        if (!tokenRecusado(erro)) return throwError(() => erro);
        request.context.set(PRIMEIRA_TENTATIVA, false);
        return renovarEEnviar();
      }),
    );
  }

  private identificar(request: HttpRequest<unknown>): HttpRequest<unknown> {
    const { beneficiarioSelecionado, planoSelecionado } = this.selecao.getSnapshot();
    const { headers } = request;
    return request.clone({
      setHeaders: {
        cpfSelecionado:
          headers.get('cpfSelecionado') ||
          beneficiarioSelecionado?.cpf ||
          this.authService.currentUserValue?.usuario.cpf ||
          '',
        planoSelecionado:
          headers.get('planoSelecionado') || planoSelecionado?.identificadorPlano || '',
      },
    });
  }

  private autorizar(request: HttpRequest<unknown>): HttpRequest<unknown> {
    const token = request.headers.get('refreshToken') || this.authService.currentUserValue?.token;
    return token ? request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }) : request;
  }
}
