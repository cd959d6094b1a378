import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';
import type { DadosSegurado } from './dados-segurado';

/** The insurer's health line. */
@Service()
export class SaudeSeguradoraService {
  private readonly http = inject(HttpClient);

  getDadosSegurados(
    hideLoading = false,
    hideError = false,
    todos = false,
  ): Observable<ApiResponse<DadosSegurado[] | null>> {
    return this.http.get<ApiResponse<DadosSegurado[] | null>>(
      `${environment.apiUrl}Produto/dezeviz/saude/dadossegurados`,
      { headers: semAvisos(hideLoading, hideError), params: { todos } },
    );
  }
}
