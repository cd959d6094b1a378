import { HttpErrorResponse } from '@angular/common/http';
import {
  type MonoTypeOperatorFunction,
  type Observable,
  type OperatorFunction,
  TimeoutError,
  catchError,
  firstValueFrom,
  map,
  of,
  throwIfEmpty,
} from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { textoDeHtml } from '#core/text/texto-de-html';
import type { ApiResponse } from './api-response';

/*
 * What became of something that was sent: accepted, refused or unknown.
 *
 *     try {
 *       const { data } = await respostaAceita(this.service.enviar(pedido));
 *       this.mostrarProtocolo(data);
 *     } catch (erro) {
 *       this.falha.set(textoDaFalha(erro, 'Confira os seus protocolos', 'Não foi possível enviar.'));
 *     }
 *
 * `EnvioUnico` does this for a page. `enviarFormulario` of `BaseFormPage` also shows each message of a refusal
 * at the field that it names. To tell the outcomes apart, use `desfechoDesconhecido` and `recusaDe`. Never use
 * the status: the back end refuses with 200 as well as with 4xx and 5xx.
 */

/**
 * Whether the back end did what was sent: even a complete answer may be a refusal. An empty body (`null`) means
 * yes, no answer at all (`undefined`) means no.
 */
export function escritaAceita(resposta: ApiResponse | null | undefined): boolean {
  return resposta === null || (!!resposta && !resposta.hasNotifications && resposta.data !== false);
}

/**
 * The back end has refused a write. If it sent a text, `message` is that text, and can be shown to the member.
 */
export class EscritaRecusada extends Error {
  readonly resposta?: ApiResponse | null;

  constructor(resposta?: ApiResponse | null) {
    super(textoDaRecusa(resposta));
    this.name = 'EscritaRecusada';
    this.resposta = resposta;
  }
}

/** Turns refusals, and requests that end without an answer, into errors. */
export function exigirEscritaAceita<
  T extends ApiResponse | null | undefined,
>(): MonoTypeOperatorFunction<T> {
  return (respostas) =>
    respostas.pipe(
      throwIfEmpty(() => new EscritaRecusada()),
      map((resposta) => {
        if (!escritaAceita(resposta)) throw new EscritaRecusada(resposta);
        return resposta;
      }),
    );
}

/** The answer is no refusal, but it lacks the data with which the back end confirms every accepted write. */
class EscritaSemConfirmacao extends Error {}

/**
 * The answer to an accepted write. Only for writes whose answer always holds data, such as the number of a
 * protocol.
 */
export async function respostaAceita<T extends ApiResponse | null>(
  pedido: Observable<T>,
): Promise<NonNullable<T>> {
  return firstValueFrom(pedido.pipe(exigirConfirmacao()));
}

/**
 * Like `exigirEscritaAceita`, but only for writes whose answer always holds data: without them the outcome is
 * unknown.
 */
export function exigirConfirmacao<T extends ApiResponse | null>(): OperatorFunction<
  T,
  NonNullable<T>
> {
  return (respostas) =>
    respostas.pipe(
      exigirEscritaAceita(),
      map((resposta) => {
        if (resposta?.data) return resposta;
        throw textoDaRecusa(resposta) ? new EscritaRecusada(resposta) : new EscritaSemConfirmacao();
      }),
    );
}

/**
 * For writes that the back end confirms with data, such as the number of a protocol. Notifications beside these
 * data are only warnings. Put this before `EnvioUnico` and other code that would take them for a refusal. Not
 * for the wellness area, whose refusals may hold data too.
 *
 * By default any text, number or `true` counts as a confirmation. A record doesn't: a refusal may hold an empty
 * one, or the record that was sent. For records, `aceita` looks for a field that only the back end adds.
 */
export function aceitarComAviso<T extends ApiResponse | null>(
  aceita: (dados: NonNullable<NonNullable<T>['data']>) => unknown = (dados) =>
    typeof dados !== 'object',
): MonoTypeOperatorFunction<T> {
  return map((resposta) =>
    resposta?.data && aceita(resposta.data) ? { ...resposta, hasNotifications: false } : resposta,
  );
}

const NADA_SAIU = 'Sem conexão: nada foi enviado. Tente de novo quando ela voltar.';

/** The phone had no connection when it tried to send. Nothing was refused, and nothing can have arrived. */
export class EnvioSemConexao extends HttpErrorResponse {
  constructor(url: string) {
    super({ status: 0, url, error: { mensagem: NADA_SAIU } });
  }
}

/** The answer with which the back end refuses, whatever its status. Undefined for all other failures. */
export function recusaDe(erro: unknown): ApiResponse | undefined {
  if (erro instanceof EnvioSemConexao) return undefined;
  const corpo =
    erro instanceof EscritaRecusada
      ? erro.resposta
      : erro instanceof HttpErrorResponse && corpoDe(erro);
  if (!corpo || !(corpo.hasNotifications || textoDaRecusa(corpo))) return undefined;
  return { ...corpo, data: corpo.data ?? null, hasNotifications: true };
}

/** When text is asked for, a refusal comes as text too. */
function corpoDe({ error }: HttpErrorResponse): ApiResponse | null {
  if (typeof error !== 'string') return error as ApiResponse | null;
  try {
    return JSON.parse(error) as ApiResponse | null;
  } catch {
    return null;
  }
}

/**
 * Turns a refusal into an ordinary answer, whatever its status. For callers that look into the answer before
 * they decide, or that show its messages at the fields.
 */
export function recusaComoResposta<T extends ApiResponse | null>(): MonoTypeOperatorFunction<T> {
  return catchError((erro: unknown) => {
    const recusa = recusaDe(erro);
    if (!recusa) throw erro;
    return of(recusa as T);
  });
}

/**
 * The status with which web servers and firewalls refuse a request that is too large. Another try would fail in
 * the same way.
 */
const GRANDE_DEMAIS = 413;

/**
 * Why nothing was done: the back end's reason for its refusal, as plain text, or that nothing was sent. Empty
 * when neither is known.
 */
export function motivoDaFalha(erro: unknown): string {
  if (erro instanceof EnvioSemConexao) return NADA_SAIU;
  const motivo = textoDeHtml(textoDaRecusa(recusaDe(erro)));
  if (motivo || !(erro instanceof HttpErrorResponse) || erro.status !== GRANDE_DEMAIS)
    return motivo;
  return 'O arquivo é grande demais. Envie um menor.';
}

/**
 * With these statuses, a gateway says that it has lost the back end, which may still be at work on the request.
 */
const DO_CAMINHO = [408, 502, 503, 504];

/** How Chromium, Firefox and Safari report that code which loads on first use could not be loaded. */
export const CODIGO_NAO_VEIO = /dynamically imported module|importing a module script/i;

/**
 * Whether something that was sent may have arrived: the connection broke, a gateway or the app gave up waiting,
 * or the answer can't be read or confirms nothing. The app never sends it again by itself, and never tells the
 * member just to try again.
 */
export function desfechoDesconhecido(erro: unknown): boolean {
  if (erro instanceof EnvioSemConexao) return false;
  // The app's own code has failed over an answer in an unknown form: so what was sent has arrived.
  if (erro instanceof TypeError) return !CODIGO_NAO_VEIO.test(erro.message);
  if (!(erro instanceof HttpErrorResponse))
    return erro instanceof TimeoutError || erro instanceof EscritaSemConfirmacao;
  return (erro.status < 400 || DO_CAMINHO.includes(erro.status)) && !recusaDe(erro);
}

/**
 * Whether the back end's decision is unknown: it didn't answer, or it broke down without a refusal. Something
 * that was sent may then have changed the data that the app shows.
 */
export function naoRespondeu(erro: unknown): boolean {
  const quebrou = erro instanceof HttpErrorResponse && erro.status >= 500 && !recusaDe(erro);
  return quebrou || desfechoDesconhecido(erro);
}

/**
 * Advice after a failure without a reason. `erro` is missing if the back end's answer lacked the data: like any
 * answer, also a refusal, it shows that the connection works.
 */
export function oQueFazer(erro?: unknown): string {
  const respondeu =
    erro instanceof HttpErrorResponse
      ? erro.status && erro.status !== 408
      : !erro || erro instanceof EscritaRecusada;
  return respondeu ? 'Tente novamente em instantes.' : 'Verifique sua conexão e tente novamente.';
}

/**
 * The text for the member when something could not be sent, or may not have arrived. `ondeConferir` says where
 * to look, such as "Confira a lista".
 */
export function textoDaFalha(erro: unknown, ondeConferir: string, semMotivo: string): string {
  return desfechoDesconhecido(erro)
    ? `A conexão caiu e não sabemos se o envio chegou. ${ondeConferir} antes de enviar de novo.`
    : motivoDaFalha(erro) || semMotivo;
}

/**
 * Whether the general error window has already told the member of this failure. It doesn't in the insurer's
 * builds, nor for a refusal without a text. Only for requests that don't silence that window.
 */
export function jaContada(erro: unknown): boolean {
  if (ehSeguradora()) return false;
  const recusa = erro instanceof EscritaRecusada ? erro.resposta : recusaDe(erro);
  return recusa
    ? !!recusa.hasNotifications && !!recusa.mensagem
    : erro instanceof HttpErrorResponse;
}

function textoDaRecusa(resposta?: ApiResponse | null): string {
  return resposta?.mensagem || Object.values(resposta?.notifications ?? {}).join(' ');
}
