import { Service } from '@angular/core';

import { VistoUmaVez } from './visto-uma-vez';

/** Remembers whether the slides at the first start of the insurer's apps were seen. */
@Service()
export class NovoOnboardingService extends VistoUmaVez {
  protected readonly chave = 'NOVO_ONBOARDING_PRIMEIRO_ACESSO_CHAVE';
}
