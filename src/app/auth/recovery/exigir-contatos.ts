import type { ApiResponse } from '#core/http/api-response';
import { exigirResposta } from '#core/http/dados-da-resposta';
import type { ContatosRecuperacao } from '#core/session/conta';

export const NAO_CADASTRADO = 'Usuário não cadastrado!';

/** A refusal is an error, except the one with the text that the member has no contacts: that is null. */
export function exigirContatos(
  resposta: ApiResponse<ContatosRecuperacao | null>,
): ContatosRecuperacao | null {
  return resposta.mensagem === NAO_CADASTRADO ? null : exigirResposta(resposta);
}
