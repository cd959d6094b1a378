import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { exigirEscritaAceita } from '../../core/http/escrita-aceita';
import type { ItemProblema, RequisicaoProblema } from './guia-medico-models';

/** What can be wrong with a provider's data, and the member's report of it. */
@Service()
export class GuiaMedicoProblemasService {
  private readonly http = inject(HttpClient);
  private readonly url = `${environment.apiUrl}guiamedico/problemas`;

  obterProblemas(nome = ''): Observable<ApiResponse<ItemProblema[] | null>> {
    return this.http.get<ApiResponse<ItemProblema[] | null>>(this.url, {
      params: { nome },
      headers: semAvisos(),
    });
  }

  reportarProblema(problema: RequisicaoProblema): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(this.url, problema).pipe(exigirEscritaAceita());
  }
}
