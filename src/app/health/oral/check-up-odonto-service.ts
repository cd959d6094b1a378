import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import type { ResultadoCheckUpOdonto } from './avaliacao-bucal';

@Service()
export class CheckUpOdontoService {
  private readonly http = inject(HttpClient);

  obterCheckUpOdonto(carteira: string): Observable<ApiResponse<ResultadoCheckUpOdonto[]>> {
    return this.http.get<ApiResponse<ResultadoCheckUpOdonto[]>>(
      `${environment.apiUrl}produto/dezeviz/odonto/check-up-odonto/${carteira}`,
    );
  }
}
