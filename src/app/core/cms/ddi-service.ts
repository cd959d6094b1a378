import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';

/** A country's dialling code, without "+". */
export interface Ddi {
  ddi: string;
  pais: string;
}

@Service()
export class DdiService {
  private readonly http = inject(HttpClient);

  getDdi(): Observable<ApiResponse<Ddi[]>> {
    return this.http.get<ApiResponse<Ddi[]>>(
      `${environment.apiUrl}Produto/dezeviz/dadoscadastrais/ddis`,
    );
  }
}
