import {
  HttpContext,
  HttpContextToken,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
} from '@angular/common/http';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { recusaDe } from './desfecho';

/** One step of the pipeline that every request passes through. */
export interface Interceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>>;
}

/**
 * What it means if the back end refuses the token of this attempt:
 *
 * - 'a renovar': a second attempt follows, so the error window says nothing.
 * - 'antigo': the session may go on. Its renewal got no answer, so this attempt had the old token.
 */
export const TOKEN_ENVIADO = new HttpContextToken<'a renovar' | 'antigo' | undefined>(
  () => undefined,
);

/**
 * In ms. How long a request may take, if that is less than usual: for requests that keep the member from
 * everything else. After this time it isn't sent again.
 */
export const PRAZO_DO_PEDIDO = new HttpContextToken<number | undefined>(() => undefined);

/** Whether a request changes something at the back end. Set only where the HTTP method would say otherwise. */
const MUDA = new HttpContextToken<boolean | undefined>(() => undefined);

/** Marks a POST that only reads, as `ApiService.consultar` sends it. */
export const soLeitura = (context = new HttpContext()) => context.set(MUDA, false);

/** Marks a GET that makes something happen, as `ApiService.acionar` sends it. */
export const comEfeito = (context = new HttpContext()) => context.set(MUDA, true);

/** Whether the app sends the request by itself. Set it with `peloApp`. */
export const PELO_APP = new HttpContextToken(() => false);

/**
 * Marks what the app sends by itself, such as the renewal of the session: the member has changed nothing, so the
 * data on the screen are not out of date.
 */
export const peloApp = () => new HttpContext().set(PELO_APP, true);

/** Whether a request only reads: it may be sent again, and nothing is lost when it fails. */
export function ehLeitura({ method, context }: Pick<HttpRequest<unknown>, 'method' | 'context'>) {
  return !(context.get(MUDA) ?? method !== 'GET');
}

/** Whether the back end has refused the member's token. */
export function tokenRecusado(erro: unknown): boolean {
  return [401, 403].includes((erro as { status?: number }).status ?? 0);
}

/**
 * Whether the back end itself has refused, and would refuse again. While it is in trouble or being updated,
 * other servers answer in its place, also with 403 or 404. So these statuses only count together with the back
 * end's own kind of refusal.
 */
export function recusadoDeVez(erro: unknown): boolean {
  const { status = 0 } = erro as { status?: number };
  if (status === 400 || status === 401) return true;
  return status > 401 && status < 500 && status !== 408 && status !== 429 && !!recusaDe(erro);
}

/** Whether the URL lies under one of the back ends' URLs, in whatever form they are written. */
export function pertenceA(url: string, ...bases: string[]): boolean {
  const endereco = absoluto(url);
  return bases.some((base) => base && endereco.startsWith(absoluto(base)));
}

export function ehDoBackEnd(url: string): boolean {
  return pertenceA(url, environment.apiUrl);
}

function absoluto(url: string): string {
  return new URL(url, document.baseURI).href;
}
