import { firstValueFrom } from 'rxjs';

import { EnvioUnico } from '../../core/http/envio-unico';
import { EscritaRecusada, exigirEscritaAceita } from '../../core/http/escrita-aceita';
import type { Resposta } from './chamadas';

/** For answers that only inform. */
export const IMPREVISTO =
  'Não foi possível carregar essa informação no momento. Lamentamos o imprevisto.';

/** What an accepted write answers. Fails on a refusal, and on an answer with nothing in it. */
export async function aceito<T>(resposta: Resposta<T | null>): Promise<T> {
  const envelope = await firstValueFrom(resposta.pipe(exigirEscritaAceita()));
  if (!envelope?.data) throw new EscritaRecusada(envelope);
  return envelope.data;
}

/** What a page sends, or asks for at a tap. */
export class Envio extends EnvioUnico {
  constructor() {
    super(
      'Confira o histórico',
      'Não foi possível enviar. Nada do que você preencheu se perdeu: tente novamente.',
    );
  }
}
