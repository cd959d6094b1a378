import { Service } from '@angular/core';

import { VistoUmaVez } from './visto-uma-vez';

/** Remembers whether the slides at the first start of the app were seen. */
@Service()
export class OnboardingOrbelService extends VistoUmaVez {
  protected readonly chave = 'ORBEL_PRIMEIRO_ACESSO_CHAVE';
}
