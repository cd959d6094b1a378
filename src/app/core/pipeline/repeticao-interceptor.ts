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
import { type Interceptor, PRAZO_DO_PEDIDO, ehLeitura } from '#core/http/interceptor';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';

/** In ms, before the second attempt. By then, most broken connections work again. */
const PAUSA = 300;
/** In ms. The same after a return to the app, when the network may still be asleep. */
const DESPERTAR = 3000;
/**
 * In ms. A request without an answer after this time has lost its connection, even if the browser reports
 * nothing. Sending files takes longer.
 */
const PRAZO = { leitura: 120_000, envio: 300_000 };
/** In bytes per ms. What a weak connection can send: 0.4 Mbit/s. */
const LINHA_FRACA = 50;

/**
 * Makes sure that no request waits forever. If the connection breaks before the answer, requests that only read
 * data are sent once more.
 *
 * If second attempts fail too, there are none for a while: a back end that drops connections because it has too
 * many must not get twice as many.
 */
@Service()
export class RepeticaoInterceptor implements Interceptor {
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);
  /**
   * When a second attempt last failed, by `performance.now()`. `-Infinity` as soon as any request gets an
   * answer.
   */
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
    const prazo = request.context.get(PRAZO_DO_PEDIDO);
    let venceu = false;
    const resposta = next(request).pipe(
      timeout({
        each: prazo ?? prazoUsual(request),
        with: () => {
          venceu = prazo !== undefined;
          return throwError(() => new HttpErrorResponse({ status: 0, url: request.url }));
        },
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
          if (erro.status || venceu || !this.valeTentar()) return desistir;
          const pausa = comAcaso(this.retorno.recente ? DESPERTAR : PAUSA);
          return timer(pausa).pipe(switchMap((fim) => (this.valeTentar() ? [fim] : desistir)));
        },
      }),
    );
  }

  /**
   * Whether a second attempt makes sense: none has failed since the member last came back to the app. After a
   * return, the network may be another one, or awake again.
   */
  private valeTentar(): boolean {
    return this.rede.checarSeOnline() && this.quebrou < Math.max(this.retorno.ultimo, 0);
  }
}

function prazoUsual(request: HttpRequest<unknown>): number {
  return ehLeitura(request) ? PRAZO.leitura : PRAZO.envio + tamanhoDe(request.body) / LINHA_FRACA;
}

/** In bytes, roughly: the files and texts in what is sent. */
function tamanhoDe(corpo: unknown): number {
  if (corpo instanceof Blob) return corpo.size;
  if (typeof corpo === 'string') return corpo.length;
  return Object.values(corpo ?? {}).reduce<number>((soma, parte) => soma + tamanhoDe(parte), 0);
}
