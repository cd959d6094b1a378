/*
 * Requests the data of the health summary from the back end. The methods only build the path and
 * the parameters and return what `ApiService` gives. Unwrapping the answer and asking for consent
 * before health data are left to the caller.
 */
import { Service, inject } from '@angular/core';

import { ApiService, segmentos } from '#core/http/api-service';
import type { Acompanhamentos, PeriodoResumoDeSaude, ResumoDeSaude } from './resumo-de-saude';

/** The treatments that a patient of the insurer has had. */
@Service()
export class ResumoDeSaudeService {
  private readonly api = inject(ApiService);

  obterResumoDeSaude(cpf: string) {
    return this.api.ler<ResumoDeSaude>(`Produto/resumo-saude/${segmentos(cpf)}`);
  }

  obterResumoDeSaudeAcompanhamentos(cpf: string, periodo: string) {
    return this.api.ler<Acompanhamentos | null>(
      `Produto/resumo-saude/acompanhamentos/${segmentos(cpf)}`,
      {
        params: { periodo },
      },
    );
  }

  /**
   * Both the answer and its field may be missing, so callers must compare with true rather than
   * expect a boolean.
   */
  obterResumoDeSaudeConsentimento(cpf: string) {
    return this.api.ler<{ consentimento?: boolean } | null>(
      `Produto/resumo-saude/consentimento/${segmentos(cpf)}`,
    );
  }

  obterResumoDeSaudePeriodo() {
    return this.api.ler<PeriodoResumoDeSaude[]>('Produto/resumo-saude/periodo');
  }
}
