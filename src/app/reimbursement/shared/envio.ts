import type { Resposta } from '#core/http/api-service';
import { respostaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';

/** For answers that only inform. */
export const IMPREVISTO =
  'Não foi possível carregar essa informação no momento. Lamentamos o imprevisto.';

/** The data of an accepted write. */
export async function aceito<T>(resposta: Resposta<T>): Promise<T> {
  return (await respostaAceita(resposta)).data as T;
}

export function envioDeReembolso(): EnvioUnico {
  return new EnvioUnico('Confira o histórico');
}
