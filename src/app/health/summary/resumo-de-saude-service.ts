import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import type { Acompanhamentos, PeriodoResumoDeSaude, ResumoDeSaude } from './resumo-de-saude';

/** The care that a patient of the insurer has had. */
@Service()
export class ResumoDeSaudeService {
  private readonly http = inject(HttpClient);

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
    return this.http.get<ApiResponse<T>>(`${environment.apiUrl}Produto/resumo-saude/${caminho}`, {
      params,
    });
  }
}
