import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
import type { AvaliacaoDeSaude } from './risk/avaliacao-de-saude';

const UM_DIA = 86_400;

/** The partner's conversation about the member's health. */
export interface LinkAvaliacaoExterna {
  /** The member has finished it. */
  chatbot_complete: boolean;
  /** Its address for this member. */
  data: string;
}

/** What members tell about their health. */
@Service()
export class AvaliacaoSaudeService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  getAvalicaoSaude(cpf: string): Observable<ApiResponse<AvaliacaoDeSaude | null>> {
    return this.http.get<ApiResponse<AvaliacaoDeSaude | null>>(this.url, { params: { cpf } });
  }

  postAvalicaoSaude(avaliacao: AvaliacaoDeSaude): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(this.url, avaliacao);
  }

  getLinkAvaliacao121Labs(ocultar = false): Observable<ApiResponse<LinkAvaliacaoExterna | null>> {
    const url = `${environment.apiUrl}produto/dezeviz/saude/avaliacao-saude/link`;
    const request = this.http.get<ApiResponse<LinkAvaliacaoExterna | null>>(url, {
      headers: semAvisos(ocultar, ocultar),
    });
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  private get url(): string {
    return `${environment.apiUrl}produto/dezeviz/saude/avaliacao/saude`;
  }
}
