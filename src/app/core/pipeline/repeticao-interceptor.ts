import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type Observable,
  catchError,
  retry,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';

import { EnvioSemConexao } from '#core/http/desfecho';
import { comAcaso } from '#core/http/espera-crescente';
import { type Interceptor, ehLeitura } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';

/** In ms. Most connections that break are back by then. */
const PAUSA = 300;
/** The same for a network that wakes later than the app. */
const DESPERTAR = 3000;
/** Whatever has no answer by then has lost its connection, though no browser says so; files need longer. */
const PRAZO = { leitura: 120_000, envio: 300_000 };
/** What a poor line carries in a millisecond, in bytes: 0.4 Mbit/s. */
const LINHA_FRACA = 50;

/**
 * Lets nothing wait without end, and reads once more what only asks for something to show, when its
 * connection broke without an answer. Not so while second tries break, too: a back end that drops connections
 * because it has too many must not get twice as many.
 */
@Service()
export class RepeticaoInterceptor implements Interceptor {
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);
  /** When a second try last broke. Since then nothing has had an answer. */
  private quebrou = -Infinity;

  constructor() {
    this.rede
      .getBehavior()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.quebrou = -Infinity));
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const leitura = ehLeitura(request);
    const semRede = !this.rede.checarSeOnline();
    const resposta = next(request).pipe(
      timeout({
        each: leitura ? PRAZO.leitura : PRAZO.envio + tamanhoDe(request.body) / LINHA_FRACA,
        with: () => throwError(() => new HttpErrorResponse({ status: 0, url: request.url })),
      }),
    );
    if (!leitura) {
      return resposta.pipe(
        catchError((erro: HttpErrorResponse) => {
          const nadaSaiu = erro.status === 0 && semRede && !this.rede.checarSeOnline();
          return throwError(() => (nadaSaiu ? new EnvioSemConexao(request.url) : erro));
        }),
      );
    }
    let tentativas = 0;
    return resposta.pipe(
      tap({
        next: (evento) => {
          if (evento instanceof HttpResponse) this.quebrou = -Infinity;
        },
        error: ({ status }: HttpErrorResponse) => {
          if (status) this.quebrou = -Infinity;
          else if (++tentativas > 1) this.quebrou = performance.now();
        },
      }),
      retry({
        count: 1,
        delay: (erro: HttpErrorResponse) => {
          const desistir = throwError(() => erro);
          if (erro.status || !this.valeTentar()) return desistir;
          const pausa = comAcaso(this.retorno.recente ? DESPERTAR : PAUSA);
          return timer(pausa).pipe(switchMap((fim) => (this.valeTentar() ? [fim] : desistir)));
        },
      }),
    );
  }

  /** Whoever comes back to the app finds another network, or the same one awake. */
  private valeTentar(): boolean {
    return this.rede.checarSeOnline() && this.quebrou < Math.max(this.retorno.ultimo, 0);
  }
}

/** In bytes, roughly: the files and texts in what is sent. */
function tamanhoDe(corpo: unknown): number {
  if (corpo instanceof Blob) return corpo.size;
  if (typeof corpo === 'string') return corpo.length;
  return Object.values(corpo ?? {}).reduce<number>((soma, parte) => soma + tamanhoDe(parte), 0);
}
