import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, catchError, defer, from, switchMap, tap, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { DA_PESSOA, SEM_CPF } from '#core/http/da-pessoa';
import { EscritaRecusada } from '#core/http/desfecho';
import { type Interceptor, TOKEN_ENVIADO, pertenceA, tokenRecusado } from '#core/http/interceptor';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import { cpfDaPessoa, cpfLogado } from '#core/session/usuario-logado';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

/**
 * Tells our own back ends, and no other server, which member is asking, and for which plan and person.
 *
 * If the token has expired or is refused, it is renewed once, and the request is sent again without the caller
 * noticing. If it can't be renewed, the session ends. When a member has logged out, their requests are no
 * longer sent, and their answers are dropped, even if the same member has logged in again.
 */
@Service()
export class AuthInterceptor implements Interceptor {
  private readonly authService = inject(AuthService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  private readonly tempoSessaoService = inject(TempoSessaoService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const { apiUrl, apiUrlGuiaMedicoDezeviz, apiUrlGuiaOdonto } = environment;
    const sessao = this.sessaoAtual();
    if (
      sessao === undefined ||
      request.url.includes('refresh-token') ||
      !pertenceA(request.url, apiUrl, apiUrlGuiaMedicoDezeviz, apiUrlGuiaOdonto)
    ) {
      return next(request);
    }
    // After the app has started, the person whom the member has chosen must first be read from the phone.
    return from(this.selecao.restaurar()).pipe(
      switchMap(() => this.enviar(request, next, sessao)),
      tap((evento) => {
        if (evento instanceof HttpResponse && !this.estaLogado(sessao)) throw semSessao(request);
      }),
    );
  }

  private enviar(
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
    sessao: string,
  ): Observable<HttpEvent<unknown>> {
    const identificado = this.identificar(request);
    if (request.context.get(DA_PESSOA) && !identificado.headers.get('cpfSelecionado')) {
      const recusa = { data: null, hasNotifications: true, mensagem: SEM_CPF.description };
      return throwError(() => new EscritaRecusada(recusa));
    }
    const token = this.authService.currentUserValue?.token;
    const renovarEEnviar = (recusa: unknown) =>
      defer(async () => {
        if (!this.estaLogado(sessao)) throw recusa;
        // While this request was running, another one may already have renewed the token.
        if (token === this.authService.currentUserValue?.token) {
          // Without a network the renewal may fail. Send the request all the same: its own failure says whether
          // something was to be sent or only read.
          await this.refreshTokenService.refreshToken().catch(() => null);
        }
        if (!this.estaLogado(sessao)) throw recusa;
        const renovado = token !== this.authService.currentUserValue?.token;
        request.context.set(TOKEN_ENVIADO, renovado ? undefined : 'antigo');
      }).pipe(
        switchMap(() => next(this.autorizar(identificado))),
        tap({ error: (erro: unknown) => this.encerrarSeAcabou(erro, sessao) }),
      );
    if (!this.estaLogado(sessao) || this.authService.validaToken(token)) {
      return renovarEEnviar(semSessao(request));
    }

    const primeira = this.autorizar(identificado);
    primeira.context.set(TOKEN_ENVIADO, 'a renovar');
    return next(primeira).pipe(
      catchError((erro: unknown) =>
        tokenRecusado(erro) ? renovarEEnviar(erro) : throwError(() => erro),
      ),
    );
  }

  private encerrarSeAcabou(erro: unknown, sessao: string): void {
    if (this.refreshTokenService.acabou(erro) && this.estaLogado(sessao)) {
      void this.tempoSessaoService.encerrar();
    }
  }

  private estaLogado(sessao: string): boolean {
    return this.sessaoAtual() === sessao;
  }

  /** The session's number since the app's start, with the member's CPF. Undefined when nobody is logged in. */
  private sessaoAtual(): string | undefined {
    const cpf = cpfLogado(this.authService.currentUserValue);
    return cpf === undefined ? undefined : `${this.fimDeSessao.encerradas} ${cpf}`;
  }

  private identificar(request: HttpRequest<unknown>): HttpRequest<unknown> {
    const { beneficiarioSelecionado, planoSelecionado } = this.selecao.getSnapshot();
    const usuario = this.authService.currentUserValue?.usuario;
    const { headers } = request;
    return request.clone({
      setHeaders: {
        // The request's own header counts, even if it is empty: a person without a CPF must not be replaced by
        // another one. A choice stored on the phone may hold the CPF as a number, which can't be sent as a
        // header.
        cpfSelecionado: String(
          headers.get('cpfSelecionado') ??
            (beneficiarioSelecionado
              ? cpfDaPessoa(beneficiarioSelecionado, usuario)
              : (usuario?.cpf ?? '')),
        ),
        planoSelecionado: String(
          headers.get('planoSelecionado') ?? planoSelecionado?.identificadorPlano ?? '',
        ),
      },
    });
  }

  private autorizar(request: HttpRequest<unknown>): HttpRequest<unknown> {
    const token = request.headers.get('refreshToken') || this.authService.currentUserValue?.token;
    return token ? request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }) : request;
  }
}

function semSessao({ url }: HttpRequest<unknown>): HttpErrorResponse {
  return new HttpErrorResponse({ status: 401, statusText: 'Unauthorized', url });
}
