import type { ApiResponse } from '#core/http/api-response';
import { exigirResposta } from '#core/http/dados-da-resposta';
import type { ContatosRecuperacao } from '#core/session/conta';

export const NAO_CADASTRADO = 'Usuário não cadastrado!';

/** A refusal is a failure, but for the words by which the back end says that there are no contacts. */
export function exigirContatos(
  resposta: ApiResponse<ContatosRecuperacao | null>,
): ContatosRecuperacao | null {
  return resposta.mensagem === NAO_CADASTRADO ? null : exigirResposta(resposta);
}
