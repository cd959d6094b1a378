import type { Resposta } from '#core/http/api-service';
import { aceitarComAviso, respostaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import type { SolicitacaoAceita } from './reembolso';

/** For answers that only inform. */
export const IMPREVISTO =
  'Não foi possível carregar essa informação no momento. Lamentamos o imprevisto.';

/**
 * What an accepted request brings. `confirma` tells whether that is there, such as a protocol: notifications
 * beside it only warn.
 */
export async function aceito<T>(
  resposta: Resposta<T>,
  confirma: (dados: NonNullable<T>) => unknown = temProtocolo,
): Promise<T> {
  return (await respostaAceita(resposta.pipe(aceitarComAviso(confirma)))).data as T;
}

/** The dental line has a field of its own for it. */
function temProtocolo(dados: unknown): boolean {
  const { protocolo, protocoloANS } = dados as SolicitacaoAceita & { protocoloANS?: string };
  return !!(protocolo?.ans || protocoloANS);
}

export function envioDeReembolso(): EnvioUnico {
  return new EnvioUnico('Confira o histórico');
}
