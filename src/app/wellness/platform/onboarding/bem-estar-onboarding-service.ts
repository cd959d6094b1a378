import { Service, inject } from '@angular/core';

import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';

export interface PesoEAltura {
  peso: string;
  altura: string;
}

const ONBOARDING = 'BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_';
const QUESTIONARIO = 'BEM_ESTAR_PRIMEIRO_ACESSO_QUESTIONARIO_';
const PESO_ALTURA = 'BEM_ESTAR_RESPOSTA_PESO_ALTURA_';

/** How far each member of this phone has come in the first steps. It outlasts a log-out. */
@Service()
export class BemEstarOnboardingService {
  private readonly armazenamento = inject(ArmazenamentoDoMembro);
  private readonly authService = inject(AuthService);
  /**
   * Members who finished the first steps since the app started. If the phone's storage is full, this alone lets
   * them past the first steps.
   */
  private readonly nestaExecucao = new Set<string>();

  async jaAcessouOnboarding(): Promise<boolean> {
    const { cpf } = this;
    return this.nestaExecucao.has(cpf) || !!(await this.armazenamento.get(ONBOARDING, cpf));
  }

  acessouOnboarding(): Promise<boolean> {
    this.nestaExecucao.add(this.cpf);
    return this.armazenamento.set(ONBOARDING, this.cpf, 'jaAcessou');
  }

  acessouQuestionario(): Promise<boolean> {
    return this.armazenamento.set(QUESTIONARIO, this.cpf, 'jaAcessou');
  }

  jaRespondeuPesoAltura(): Promise<PesoEAltura | null> {
    return this.armazenamento.get(PESO_ALTURA, this.cpf);
  }

  respondeuPesoAltura(resposta: PesoEAltura): Promise<boolean> {
    return this.armazenamento.set(PESO_ALTURA, this.cpf, resposta);
  }

  private get cpf(): string {
    return this.authService.currentUserValue?.usuario.cpf ?? '';
  }
}
