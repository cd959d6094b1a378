import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { ehSeguradora, environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { CacheService } from '../http/cache-service';
import type { AvaliacaoApp, ConfiguracaoAvaliacaoApp } from '../models/avaliacao-app';

/** What members think of the app. */
@Service()
export class AvaliacaoService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);
  private readonly urlConfiguracao = `${environment.apiUrl}Cms/avaliacao-app/configuracao`;

  getConfiguracaoAvaliacao(): Observable<ApiResponse<ConfiguracaoAvaliacaoApp | null>> {
    const url = this.urlConfiguracao;
    const headers = { hideError: 'true', hideloading: String(ehSeguradora()) };
    return this.cache.loadFromObservable(
      url,
      this.http.get<ApiResponse<ConfiguracaoAvaliacaoApp | null>>(url, { headers }),
    );
  }

  /** From then on the member may be asked for less. */
  postAvaliacao(avaliacao: AvaliacaoApp): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(`${environment.apiUrl}Cms/avaliacao-app`, avaliacao)
      .pipe(tap(() => this.cache.renew(this.urlConfiguracao)));
  }
}
