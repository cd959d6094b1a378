import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';

const UM_DIA = 86_400;

export interface ApoliceVida {
  numero: string;
  nomeProdutos: string;
  proposta: string;
  certificado: string;
  status?: string;
}

/** The insurer's life line. */
@Service()
export class VidaService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  getApolices(): Observable<ApiResponse<ApoliceVida[] | null>> {
    const url = `${environment.apiUrl}Produto/dezeviz/vida/apolices`;
    const request = this.http.get<ApiResponse<ApoliceVida[] | null>>(url, {
      headers: semAvisos(ehSeguradora(), ehSeguradora()),
    });
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }
}
