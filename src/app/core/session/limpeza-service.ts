import { Service, inject } from '@angular/core';

import { CacheService } from '#core/http/cache-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/** In the keys of what the member set up or began on this phone, and finds again at the next log-in. */
const FICA_GUARDADO = [
  'BIOMETRIA',
  'CONTA_BANCARIA_STORE_KEY_',
  'GADGETS_STORE_KEY_',
  'GRAVACAO_DE_ATIVIDADE',
  'PRESTADORES_REEMBOLSO_STORE_KEY',
  'RASCUNHOS_DE_REEMBOLSO',
  // Nobody is shown around again where they have been.
  'TOUR_GUIADO_VISTO_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_',
  'BEM_ESTAR_PRIMEIRO_ACESSO_QUESTIONARIO_',
  'BEM_ESTAR_RESPOSTA_PESO_ALTURA_',
];

/** In the keys of what stays beside that for a member who comes back: after a log-out, or when the time is up. */
export const FICA_PARA_O_MEMBRO = ['NOTIFICACAO_STORE_KEY_', 'ULTIMA_NOTIFICACAO_'];

/** Empties the storage after a session, also after one that has ended without a log-out, as by a crash. */
@Service()
export class LimpezaService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly cache = inject(CacheService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);

  /** `manter` are words in the keys of other values that stay. */
  async limpar(manter: readonly string[]): Promise<void> {
    await this.doMembro.emDia();
    await this.armazenamento.clear([...FICA_GUARDADO, ...manter]);
    await this.cache.clear();
  }
}
