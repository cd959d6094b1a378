import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';

@Service()
export class SaudeSeguradoraCovidService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  /** The number at which a doctor gives advice, day and night. */
  getTelefoneTeleorientacaoSaude(hideloading = false): Observable<ApiResponse<string | null>> {
    const url = `${environment.apiUrl}produto/dezeviz/saude/teleorientacao/telefone`;
    const request = this.http.get<ApiResponse<string | null>>(url, {
      headers: semAvisos(hideloading, false),
    });
    return this.cache.loadFromObservable(url, request);
  }
}
