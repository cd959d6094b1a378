import { Service, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { ehSeguradora, environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { ApiService, type Resposta } from '../http/api-service';
import { CacheService } from '../http/cache-service';
import type { AvaliacaoApp, ConfiguracaoAvaliacaoApp } from '../models/avaliacao-app';

/** What members think of the app. */
@Service()
export class AvaliacaoService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);
  private readonly urlConfiguracao = `${environment.apiUrl}Cms/avaliacao-app/configuracao`;

  getConfiguracaoAvaliacao(): Resposta<ConfiguracaoAvaliacaoApp> {
    const url = this.urlConfiguracao;
    const headers = { hideError: 'true', hideloading: String(ehSeguradora()) };
    return this.api.lerDoCache(url, { headers });
  }

  /** From then on the member may be asked for less. */
  postAvaliacao(avaliacao: AvaliacaoApp): Observable<ApiResponse> {
    return this.api
      .enviar<unknown>('Cms/avaliacao-app', avaliacao)
      .pipe(tap(() => this.cache.renew(this.urlConfiguracao)));
  }
}
