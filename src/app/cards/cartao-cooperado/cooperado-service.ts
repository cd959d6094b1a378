import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { caminhos } from '../../core/http/caminhos';

export interface Cooperado {
  nome: string;
  crm: string;
  /** Ready to be shown. */
  dataAdmissao?: string;
}

@Service()
export class CooperadoService {
  private readonly http = inject(HttpClient);

  /** The doctor who is logged in; no `data` for other members. */
  buscarCooperado(): Observable<ApiResponse<Cooperado | null>> {
    return this.http.get<ApiResponse<Cooperado | null>>(
      environment.apiUrl + caminhos.cartaoCooperado,
      { headers: semAvisos() },
    );
  }
}
