import type {
  HttpErrorResponse,
  HttpEvent,
  HttpHandlerFn,
  HttpRequest,
} from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, retry, throwError, timer } from 'rxjs';

import { type Interceptor, ehLeitura } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';

/** In ms. Most connections that break are back by then. */
const PAUSA = 300;
/** The same for a network that wakes later than the app. */
const DESPERTAR = 3000;

/** Reads once more what only asks for something to show, when its connection broke without an answer. */
@Service()
export class RepeticaoInterceptor implements Interceptor {
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const resposta = next(request);
    if (!ehLeitura(request)) return resposta;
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
