import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { CacheService } from '../../core/http/cache-service';
import { semAvisos } from '../../core/http/cabecalhos';

/** A plan by which the member may search the guide. */
export interface PlanoCarteirinha {
  numeroCarteirinha: string;
  numContrato: string;
  planoNome: string;
  planoCodigo: string;
}

/** The insurer's provider guide. */
@Service()
export class GuiaMedicoDezevizV2Service {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  obterPlanoCarteirinha(
    params: Record<string, string>,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse<PlanoCarteirinha[] | null>> {
    const url = `${environment.apiUrl}guiamedicoseguros/plano-carteirinha`;
    const request = this.http.get<ApiResponse<PlanoCarteirinha[] | null>>(url, {
      headers: semAvisos(hideLoading, hideError),
      params,
    });
    return this.cache.loadFromObservable(url, request);
  }
}
