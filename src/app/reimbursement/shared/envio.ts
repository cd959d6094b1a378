import type { Resposta } from '#core/http/api-service';
import { aceitarComAviso, respostaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import type { SolicitacaoAceita } from './reembolso';

/** Shown when a call that only asks for information fails without a reason. */
export const IMPREVISTO =
  'Não foi possível carregar essa informação no momento. Lamentamos o imprevisto.';

/**
 * The data of an accepted request. `confirma` tells whether they prove that the request was accepted, such as
 * by a protocol: notifications beside them are then only warnings.
 */
export async function aceito<T>(
  resposta: Resposta<T>,
  confirma: (dados: NonNullable<T>) => unknown = temProtocolo,
): Promise<T> {
  return (await respostaAceita(resposta.pipe(aceitarComAviso(confirma)))).data as T;
}

/** The dental line gives the protocol in a field of its own. */
function temProtocolo(dados: unknown): boolean {
  const { protocolo, protocoloANS } = dados as SolicitacaoAceita & { protocoloANS?: string };
  return !!(protocolo?.ans || protocoloANS);
}

export function envioDeReembolso(): EnvioUnico {
  return new EnvioUnico('Confira o histórico');
}
