import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { caminhosSaude } from '../../core/http/caminhos';
import type { PrescricaoEletronica } from './prescricao-eletronica';

@Service()
export class PrescricaoEletronicaService {
  private readonly http = inject(HttpClient);

  /** Of a card; without one, the member's own. The newest first. */
  listar(carteira = ''): Observable<ApiResponse<PrescricaoEletronica[]>> {
    return this.http.get<ApiResponse<PrescricaoEletronica[]>>(
      environment.apiUrl + caminhosSaude.prescricoes,
      { params: { carteira } },
    );
  }
}
