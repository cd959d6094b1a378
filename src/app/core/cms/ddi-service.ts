import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';

/** A country's dialling code, without "+". */
export interface Ddi {
  ddi: string;
  pais: string;
}

@Service()
export class DdiService {
  private readonly api = inject(ApiService);

  getDdi(): Observable<ApiResponse<Ddi[]>> {
    return this.api.lerDoCache('Produto/dezeviz/dadoscadastrais/ddis');
  }
}
