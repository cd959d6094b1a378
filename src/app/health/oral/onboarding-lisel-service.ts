import { Service, inject } from '@angular/core';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'ONBOARDING_LISEL_CHAVE';

/** Remembers on the phone whether the member has seen the slides about Lisel. */
@Service()
export class OnboardingLiselService {
  private readonly armazenamento = inject(ArmazenamentoService);

  jaAcessou(): Promise<string | null> {
    return this.armazenamento.get(CHAVE);
  }

  async acessou(): Promise<void> {
    await this.armazenamento.set(CHAVE, 'jaAcessou');
  }
}
