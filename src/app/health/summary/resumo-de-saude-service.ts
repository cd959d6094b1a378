import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { ApiService } from '../../core/http/api-service';
import type { Acompanhamentos, PeriodoResumoDeSaude, ResumoDeSaude } from './resumo-de-saude';

/** The care that a patient of the insurer has had. */
@Service()
export class ResumoDeSaudeService {
  private readonly api = inject(ApiService);

  obterResumoDeSaude(cpf: string) {
    return this.get<ResumoDeSaude>(cpf);
  }

  obterResumoDeSaudeAcompanhamentos(cpf: string, periodo: string) {
    return this.get<Acompanhamentos>(`acompanhamentos/${cpf}`, { periodo });
  }

  obterResumoDeSaudeConsentimento(cpf: string) {
    return this.get<{ consentimento: boolean }>(`consentimento/${cpf}`);
  }

  obterResumoDeSaudePeriodo() {
    return this.get<PeriodoResumoDeSaude[]>('periodo');
  }

  private get<T>(caminho: string, params?: Record<string, string>): Observable<ApiResponse<T>> {
    return this.api.ler(`Produto/resumo-saude/${caminho}`, { params });
  }
}
