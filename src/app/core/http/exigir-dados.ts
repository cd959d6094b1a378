import type { ApiResponse } from './api-response';
import { EscritaRecusada } from './escrita-aceita';

/*
 * What an answer brings. "None" and "could not be loaded" are different screens, so choose by what an
 * answer without data means:
 *
 *   a failure                 exigirDados, or soDados for the stream
 *   there is none             exigirResposta, or dadosSeHouver for the stream; exigirLista for lists
 *   the page does without it  dadosOuNulo, dadosOpcionais for a signal, dadosOuNada for a promise
 */

/** What an answer must bring: a refusal and an empty envelope are failures. */
export function exigirDados<T>(resposta: ApiResponse<T | null | undefined>): T {
  const dados = exigirResposta(resposta);
  if (dados === null || dados === undefined) throw new EscritaRecusada(resposta);
  return dados;
}

/** What an answer brings, which may be nothing: only a refusal is a failure. */
export function exigirResposta<T>(resposta: ApiResponse<T>): T {
  if (ehRecusa(resposta)) throw new EscritaRecusada(resposta);
  return resposta.data;
}

/** The list of an answer. No list is an empty one, unless the back end refused to give it. */
export function exigirLista<T>(resposta: ApiResponse<T[] | null>): T[] {
  return (exigirResposta(resposta) ?? []).filter((item) => item !== null);
}

/** What comes with data is a warning. */
function ehRecusa({ hasNotifications, data }: ApiResponse): boolean {
  return !!hasNotifications && (Array.isArray(data) ? !data.length : !data);
}
