import { Service, inject } from '@angular/core';

import { AuthService } from '../../../core/session/auth-service';
import { ArmazenamentoService } from '../../../core/storage/armazenamento-service';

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
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  /** With a full storage the member would otherwise never get past the first steps. */
  private readonly nestaExecucao = new Set<string>();

  async jaAcessouOnboarding(): Promise<boolean> {
    const chave = this.chave(ONBOARDING);
    return this.nestaExecucao.has(chave) || !!(await this.armazenamento.get(chave));
  }

  acessouOnboarding(): Promise<boolean> {
    this.nestaExecucao.add(this.chave(ONBOARDING));
    return this.armazenamento.set(this.chave(ONBOARDING), 'jaAcessou');
  }

  acessouQuestionario(): Promise<boolean> {
    return this.armazenamento.set(this.chave(QUESTIONARIO), 'jaAcessou');
  }

  jaRespondeuPesoAltura(): Promise<PesoEAltura | null> {
    return this.armazenamento.get(this.chave(PESO_ALTURA));
  }

  respondeuPesoAltura(resposta: PesoEAltura): Promise<boolean> {
    return this.armazenamento.set(this.chave(PESO_ALTURA), resposta);
  }

  private chave(prefixo: string): string {
    return prefixo + (this.authService.currentUserValue?.usuario.cpf ?? '');
  }
}
