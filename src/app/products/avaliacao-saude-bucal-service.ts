import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';

interface Resultado {
  /** "ausente", "baixo" and the like. */
  statusAvaliacao?: string | null;
}

export interface AvaliacaoSaudeBucal {
  /** Where the conversation takes place. */
  url?: string | null;
  historico?: Partial<Record<'carie' | 'doencaGengiva' | 'erosaoDental', Resultado | null>> | null;
}

export interface UltimaAvaliacaoSaudeBucal {
  localizacao?: string | null;
  ultimaAvaliacao?: string | null;
}

/** How the member's teeth and gums are, by the member's own answers. */
@Service()
export class AvaliacaoSaudeBucalService {
  private readonly http = inject(HttpClient);

  getAvaliacao<T = AvaliacaoSaudeBucal>(): Observable<ApiResponse<T | null>> {
    return this.http.get<ApiResponse<T | null>>(this.url);
  }

  getUltimaAvaliacao<T = UltimaAvaliacaoSaudeBucal>(
    hideloading = false,
    hideError = false,
  ): Observable<ApiResponse<T | null>> {
    return this.http.get<ApiResponse<T | null>>(`${this.url}/ultimaAvaliacao`, {
      headers: semAvisos(hideloading, hideError),
    });
  }

  private get url(): string {
    return `${environment.apiUrl}Produto/dezeviz/odonto/avaliacao-saude-bucal`;
  }
}
