import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';

export interface DetalheAutorizacao {
  status?: string | null;
  substatus?: number | null;
}

/** The authorisations of the insurer's health members. */
@Service()
export class SaudeSeguradoraAutorizacaoService {
  private readonly http = inject(HttpClient);

  getDetalheAutorizacao(
    numero: string,
    hideLoading = true,
  ): Observable<ApiResponse<DetalheAutorizacao | null>> {
    const url = `${environment.apiUrl}Produto/dezeviz/saude/autorizacoes/detalhe/`;
    return this.http.get<ApiResponse<DetalheAutorizacao | null>>(url + encodeURIComponent(numero), {
      headers: semAvisos(hideLoading, false),
    });
  }
}
