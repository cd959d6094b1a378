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

/** One station of the pipeline that every request passes. */
export interface Interceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>>;
}

/** A refusal of its token only leads to a second attempt: nobody has to hear of it. */
export const PRIMEIRA_TENTATIVA = new HttpContextToken(() => false);

/** Whether a request changes something at the back end, where its method doesn't tell. */
const MUDA = new HttpContextToken<boolean | undefined>(() => undefined);

/** For a POST that only asks for something to show, as `ApiService.consultar` sends it. */
export const soLeitura = (context = new HttpContext()) => context.set(MUDA, false);

/** For a GET that acts, as `ApiService.acionar` sends it. */
export const comEfeito = (context = new HttpContext()) => context.set(MUDA, true);

/** Only asks for something to show: it may be sent again, and nothing is lost when it fails. */
export function ehLeitura({ method, context }: Pick<HttpRequest<unknown>, 'method' | 'context'>) {
  return !(context.get(MUDA) ?? method !== 'GET');
}

/** The back end has refused who is asking. */
export function tokenRecusado(erro: unknown): boolean {
  return [401, 403].includes((erro as { status?: number }).status ?? 0);
}

/**
 * The back end's own "no", which stays the same however often one asks. While it is in trouble, or away for a
 * new version, others answer in its place, also by 403 or 404: these count only in the back end's own words.
 */
export function recusadoDeVez(erro: unknown): boolean {
  const { status = 0 } = erro as { status?: number };
  if (status === 400 || status === 401) return true;
  return status > 401 && status < 500 && status !== 408 && status !== 429 && !!recusaDe(erro);
}

/** Whether the address lies under one of the back ends, however either of them is written. */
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
