/*
 * Keeps a single mark under a fixed key: acessou() writes the text 'jaAcessou', and jaAcessou()
 * hands back the stored text or null.
 */
import { Service, inject } from '@angular/core';

import { ArmazenamentoService } from '../../core/storage/armazenamento-service';

const CHAVE = 'NOVO_ONBOARDING_PRIMEIRO_ACESSO_CHAVE';

/** Whether the insurer's onboarding was seen on this phone. */
@Service()
export class NovoOnboardingService {
  private readonly armazenamento = inject(ArmazenamentoService);

  jaAcessou(): Promise<string | null> {
    return this.armazenamento.get(CHAVE);
  }

  async acessou(): Promise<void> {
    await this.armazenamento.set(CHAVE, 'jaAcessou');
  }
}
