/*
 * Keeps one mark per introduction, under a shared prefix plus its id, so the number 11 and the
 * text '11' mean the same entry. Changing the imported prefix would leave marks already stored
 * under the old keys unread.
 */
import { Service, inject } from '@angular/core';

import { CHAVE_ONBOARDING_DINAMICO } from '#core/cms/acao-funcionalidade-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/** Remembers which introductions to a section were seen on this phone. */
@Service()
export class OnboardingDinamicoService {
  private readonly armazenamento = inject(ArmazenamentoService);

  jaAcessou(idOnboardingDinamico: number | string): Promise<'jaAcessou' | null> {
    return this.armazenamento.get(CHAVE_ONBOARDING_DINAMICO + idOnboardingDinamico);
  }

  async acessou(idOnboardingDinamico: number | string): Promise<void> {
    await this.armazenamento.set(CHAVE_ONBOARDING_DINAMICO + idOnboardingDinamico, 'jaAcessou');
  }
}
