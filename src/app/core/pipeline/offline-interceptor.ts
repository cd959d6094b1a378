import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { EMPTY, type Observable, catchError, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { ContigenciaService } from '#core/http/contigencia-service';
import { ContigenciaStorageService } from '#core/http/contigencia-storage-service';
import { type Interceptor, recusadoDeVez, tokenRecusado } from '#core/http/interceptor';
import { Retorno } from '#core/http/retorno';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';

/**
 * Opens offline mode, if the tenant has it, when a request fails without which the app can't work. Only for
 * members who are logged in, because the phone has stored nothing for others. The failed request then ends
 * without an answer and without an error.
 *
 * Offline mode doesn't open if the member has typed something on a page, nor right after a return to the app,
 * when the network may need a moment. The failure is then handled like any other.
 */
@Service()
export class OfflineInterceptor implements Interceptor {
  private readonly authService = inject(AuthService);
  private readonly contigenciaService = inject(ContigenciaService);
  private readonly contigenciaStorageService = inject(ContigenciaStorageService);
  private readonly formulariosAbertos = inject(FormulariosAbertos);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly retorno = inject(Retorno);
  private readonly router = inject(Router);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const acordando = this.retorno.recente;
    return next(request).pipe(
      catchError((erro: unknown) => {
        if (acordando || ehRecusa(erro) || !this.entraEmContigencia(request.url)) {
          return throwError(() => erro);
        }
        this.contigenciaService.IniciarContigencia(
          request.method === 'GET' ? request.urlWithParams : undefined,
        );
        if (!this.vaiAoCartao()) void this.navegacaoService.abrirComoRaiz('/orbel/modo-offline');
        return EMPTY;
      }),
    );
  }

  /**
   * Whether the member is looking at the stored cards, or about to open them. They must not be taken away from
   * there.
   */
  private vaiAoCartao(): boolean {
    const url = this.router.currentNavigation()?.extractedUrl ?? this.router.url;
    return String(url).includes('isNavigationModoOffline=S');
  }

  private entraEmContigencia(url: string): boolean {
    const [caminho = ''] = url.replace(environment.apiUrl, '').split('?');
    return (
      !!cpfLogado(this.authService.currentUserValue) &&
      !this.contigenciaService.EmContigencia() &&
      this.contigenciaService.URLContigenciaTotal(caminho) &&
      this.contigenciaStorageService.getConfigItem('habilitar_modo_offline') === true &&
      !this.formulariosAbertos.digitado()
    );
  }
}

/** A refusal of the back end is no outage, whether it refuses the member or the request. */
function ehRecusa(erro: unknown): boolean {
  return tokenRecusado(erro) || recusadoDeVez(erro);
}
