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
 * What became of something that was sent: accepted, refused, or nobody knows.
 *
 *     try {
 *       const { data } = await respostaAceita(this.service.enviar(pedido));
 *       this.mostrarProtocolo(data);
 *     } catch (erro) {
 *       this.falha.set(textoDaFalha(erro, 'Confira os seus protocolos', 'Não foi possível enviar.'));
 *     }
 *
 * `EnvioUnico` does this for a page, and `enviarFormulario` of `BaseFormPage` also puts what is refused on
 * the fields it names. Whoever has to tell the outcomes apart asks `desfechoDesconhecido` and `recusaDe`,
 * never for a status: the back end refuses with 200 as well as with 4xx and 5xx.
 */

/**
 * Whether the back end did what was sent: an answer may arrive whole and still carry a refusal. No
 * answer at all (`undefined`) accepts nothing; an empty body (`null`) does.
 */
export function escritaAceita(resposta: ApiResponse | null | undefined): boolean {
  return resposta === null || (!!resposta && !resposta.hasNotifications && resposta.data !== false);
}

/** A write that the back end refused. `message` is fit to be shown, when the back end sent a text. */
export class EscritaRecusada extends Error {
  readonly resposta?: ApiResponse | null;

  constructor(resposta?: ApiResponse | null) {
    super(textoDaRecusa(resposta));
    this.name = 'EscritaRecusada';
    this.resposta = resposta;
  }
}

/** Sends refusals, and requests that end without an answer, down the error path. */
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

/** The back end neither refuses nor says what it says of everything that it has accepted. */
class EscritaSemConfirmacao extends Error {}

/** What an accepted write answers, where that is never nothing, as the number of a protocol. */
export async function respostaAceita<T extends ApiResponse | null>(
  pedido: Observable<T>,
): Promise<NonNullable<T>> {
  return firstValueFrom(pedido.pipe(exigirConfirmacao()));
}

/** As `exigirEscritaAceita`, for writes that are always confirmed by what they answer. */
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
 * For calls that are accepted by what they answer, such as a protocol: notifications beside that only warn. It
 * stands before `EnvioUnico` and whoever else takes them for a refusal. Not for the wellness area, which refuses
 * beside data, too.
 *
 * Any text, number or yes is enough. A record is not, since a refusal may bring an empty one, or what was sent:
 * there `aceita` names what only the back end adds.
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

/** The phone had no connection as it sent. Nobody has refused anything, nor need anybody look for it. */
export class EnvioSemConexao extends HttpErrorResponse {
  constructor(url: string) {
    super({ status: 0, url, error: { mensagem: NADA_SAIU } });
  }
}

/**
 * The answer by which the back end refuses, whatever the status that brings it; nothing for a failure that
 * it didn't choose.
 */
export function recusaDe(erro: unknown): ApiResponse | undefined {
  if (erro instanceof EnvioSemConexao) return undefined;
  const corpo =
    erro instanceof EscritaRecusada
      ? erro.resposta
      : erro instanceof HttpErrorResponse && corpoDe(erro);
  if (!corpo || !(corpo.hasNotifications || textoDaRecusa(corpo))) return undefined;
  return { ...corpo, data: corpo.data ?? null, hasNotifications: true };
}

/** What was asked for as text is refused in text too. */
function corpoDe({ error }: HttpErrorResponse): ApiResponse | null {
  if (typeof error !== 'string') return error as ApiResponse | null;
  try {
    return JSON.parse(error) as ApiResponse | null;
  } catch {
    return null;
  }
}

/**
 * Gives a refusal as an answer, whatever the status that brings it: for whoever looks into the answer before
 * deciding, or puts its messages on fields.
 */
export function recusaComoResposta<T extends ApiResponse | null>(): MonoTypeOperatorFunction<T> {
  return catchError((erro: unknown) => {
    const recusa = recusaDe(erro);
    if (!recusa) throw erro;
    return of(recusa as T);
  });
}

/** Web servers and firewalls take no more than so much, and would not at another try. */
const GRANDE_DEMAIS = 413;

/**
 * Why nothing was done: the back end's words for why it refuses, as plain text, or that nothing was sent.
 * Empty when neither is known.
 */
export function motivoDaFalha(erro: unknown): string {
  if (erro instanceof EnvioSemConexao) return NADA_SAIU;
  const motivo = textoDeHtml(textoDaRecusa(recusaDe(erro)));
  if (motivo || !(erro instanceof HttpErrorResponse) || erro.status !== GRANDE_DEMAIS)
    return motivo;
  return 'O arquivo é grande demais. Envie um menor.';
}

/** By which a gateway tells that it has lost the back end, which may go on. */
const DO_CAMINHO = [408, 502, 503, 504];

/** How browsers tell that code which loads on first use didn't come: Chromium, Firefox and Safari. */
export const CODIGO_NAO_VEIO = /dynamically imported module|importing a module script/i;

/**
 * Whether what was sent may have arrived: the connection broke, a gateway or the app gave up waiting, or
 * the answer can't be read or confirms nothing. It is never sent again by itself, nor is the member told
 * only to try again.
 */
export function desfechoDesconhecido(erro: unknown): boolean {
  if (erro instanceof EnvioSemConexao) return false;
  // The app's own code fails over an answer in a form that it doesn't know.
  if (erro instanceof TypeError) return !CODIGO_NAO_VEIO.test(erro.message);
  if (!(erro instanceof HttpErrorResponse))
    return erro instanceof TimeoutError || erro instanceof EscritaSemConfirmacao;
  return (erro.status < 400 || DO_CAMINHO.includes(erro.status)) && !recusaDe(erro);
}

/**
 * Whether the back end has decided nothing that anybody would know of: also when it broke down over it, without
 * a word of refusal. What was sent may have changed what the app shows.
 */
export function naoRespondeu(erro: unknown): boolean {
  const quebrou = erro instanceof HttpErrorResponse && erro.status >= 500 && !recusaDe(erro);
  return quebrou || desfechoDesconhecido(erro);
}

/** What the member can do about a failure without a reason. Where the back end broke down, the connection works. */
export function oQueFazer(erro?: unknown): string {
  return erro instanceof HttpErrorResponse && erro.status >= 500
    ? 'Tente novamente em instantes.'
    : 'Verifique sua conexão e tente novamente.';
}

/** What the member reads of something sent. `ondeConferir` is a whole request: "Confira a lista". */
export function textoDaFalha(erro: unknown, ondeConferir: string, semMotivo: string): string {
  return desfechoDesconhecido(erro)
    ? `A conexão caiu e não sabemos se o envio chegou. ${ondeConferir} antes de enviar de novo.`
    : motivoDaFalha(erro) || semMotivo;
}

/**
 * Whether the general error window has told the member of this failure: not in the insurer's builds,
 * and not of a refusal without words. Of a request that doesn't silence the window.
 */
export function jaContada(erro: unknown): boolean {
  if (ehSeguradora()) return false;
  return erro instanceof EscritaRecusada
    ? !!erro.resposta?.mensagem
    : erro instanceof HttpErrorResponse;
}

function textoDaRecusa(resposta?: ApiResponse | null): string {
  return resposta?.mensagem || Object.values(resposta?.notifications ?? {}).join(' ');
}
