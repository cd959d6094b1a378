import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { caminhosSaude } from '#core/config/caminhos';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import type { PrescricaoEletronica } from './prescricao-eletronica';

@Service()
export class PrescricaoEletronicaService {
  private readonly api = inject(ApiService);

  /** The prescriptions of a card, by default the member's own. The newest first. */
  listar(carteira = ''): Observable<ApiResponse<PrescricaoEletronica[]>> {
    return this.api.ler(caminhosSaude.prescricoes, { params: { carteira } });
  }
}
