import { Service } from '@angular/core';

import { VistoUmaVez } from './visto-uma-vez';

/** The slides with which the insurer's apps begin. */
@Service()
export class NovoOnboardingService extends VistoUmaVez {
  protected readonly chave = 'NOVO_ONBOARDING_PRIMEIRO_ACESSO_CHAVE';
}
