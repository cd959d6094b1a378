import { Service } from '@angular/core';

import { VistoUmaVez } from './visto-uma-vez';

/** The slides with which the app begins. */
@Service()
export class OnboardingOrbelService extends VistoUmaVez {
  protected readonly chave = 'ORBEL_PRIMEIRO_ACESSO_CHAVE';
}
