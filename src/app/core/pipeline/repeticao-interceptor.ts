import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
} from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, retry, throwError, timeout, timer } from 'rxjs';

import { type Interceptor, ehLeitura } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';

/** In ms. Most connections that break are back by then. */
const PAUSA = 300;
/** The same for a network that wakes later than the app. */
const DESPERTAR = 3000;
/** Whatever has no answer by then has lost its connection, though no browser says so; files need longer. */
const PRAZO = { leitura: 120_000, envio: 300_000 };

/**
 * Lets nothing wait without end, and reads once more what only asks for something to show, when its
 * connection broke without an answer.
 */
@Service()
export class RepeticaoInterceptor implements Interceptor {
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const leitura = ehLeitura(request);
    const resposta = next(request).pipe(
      timeout({
        each: leitura ? PRAZO.leitura : PRAZO.envio,
        with: () => throwError(() => new HttpErrorResponse({ status: 0, url: request.url })),
      }),
    );
    if (!leitura) return resposta;
    return resposta.pipe(
      retry({
        count: 1,
        delay: (erro: HttpErrorResponse) =>
          erro.status === 0 && this.rede.checarSeOnline()
            ? timer(this.retorno.recente ? DESPERTAR : PAUSA)
            : throwError(() => erro),
      }),
    );
  }
}
