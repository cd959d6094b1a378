import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';

/** Something on the member's record, and whether the member has confirmed it lately. */
export interface DadoEnriquecimento {
  data: {
    type: 'name' | 'birthdate' | 'cpf' | 'motherName' | 'phone' | 'email';
    value: string;
    confirmed?: boolean;
  };
}

/** The registration of the insurer's members. */
@Service()
export class SaudeSeguradoraDadosCadastraisService {
  private readonly http = inject(HttpClient);

  getDadosEnriquecimento(cpf: string): Observable<ApiResponse<DadoEnriquecimento[] | null>> {
    const semAviso = String(ehSeguradora());
    return this.http.get<ApiResponse<DadoEnriquecimento[] | null>>(
      `${environment.apiUrl}Produto/dezeviz/buscar-enriquecimento/${cpf}`,
      { headers: { hideloading: semAviso, hideError: semAviso } },
    );
  }
}
