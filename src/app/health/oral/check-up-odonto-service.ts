/*
 * Requests the dental check-up reports of one card. The number goes through segmentos before it
 * joins the path, and the caller must unwrap the response.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, segmentos } from '#core/http/api-service';
import type { ResultadoCheckUpOdonto } from './avaliacao-bucal';

@Service()
export class CheckUpOdontoService {
  private readonly api = inject(ApiService);

  obterCheckUpOdonto(carteira: string): Observable<ApiResponse<ResultadoCheckUpOdonto[]>> {
    return this.api.ler(`produto/dezeviz/odonto/check-up-odonto/${segmentos(carteira)}`);
  }
}
