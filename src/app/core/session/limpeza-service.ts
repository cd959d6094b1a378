import { Service, inject } from '@angular/core';

import { CacheService } from '#core/http/cache-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * Words in the keys of values that stay after every session. They belong to what the member has set up or begun
 * on this phone, and finds again at the next log-in.
 */
const FICA_GUARDADO = [
  'BIOMETRIA',
  'CONTA_BANCARIA_STORE_KEY_',
  'GADGETS_STORE_KEY_',
  'GRAVACAO_DE_ATIVIDADE',
  'PRESTADORES_REEMBOLSO_STORE_KEY',
  'RASCUNHOS_DE_REEMBOLSO',
  // The invitations that the member has closed.
  'RECUSOU_',
  // What the member has been shown once is not shown again.
  'TOUR_GUIADO_VISTO_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_QUESTIONARIO_',
  'BEM_ESTAR_RESPOSTA_PESO_ALTURA_',
];

/**
 * Words in the keys of values that also stay if the same member may come back: after a log-out, or when the
 * session's time is up.
 */
export const FICA_PARA_O_MEMBRO = ['NOTIFICACAO_STORE_KEY_', 'ULTIMA_NOTIFICACAO_'];

/**
 * Empties the storage after a session, also after one that has ended without a log-out, for example by a crash.
 */
@Service()
export class LimpezaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly cache = inject(CacheService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);

  /** `manter` are words: other values whose key contains one of them stay too. */
  async limpar(manter: readonly string[]): Promise<void> {
    await this.doMembro.emDia();
    await this.armazenamento.clear([...FICA_GUARDADO, ...manter]);
    await this.cache.clear();
  }
}
