import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { AtualizacaoVida, SeguradoVida } from './dados-cadastrais';

const UM_DIA = 86_400;

export interface ApoliceVida {
  numero: string;
  nomeProdutos: string;
  proposta: string;
  certificado: string;
  /** The registration's calls take it as the proposal. */
  grupo?: string;
  status?: string;
}

/** The insurer's life line. */
@Service()
export class VidaService {
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  /** Both faces of a policy's card, as Base64. */
  getCarteiraVidaBase64(
    corpo: Record<'certificate' | 'contract' | 'lifePolicy', string>,
  ): Observable<ApiResponse<{ front: string; back: string } | null>> {
    const url = `${environment.apiUrl}Produto/dezeviz/vida/apolice-carteira`;
    return this.http.post<ApiResponse<{ front: string; back: string } | null>>(url, corpo);
  }

  getApolices(): Observable<ApiResponse<ApoliceVida[] | null>> {
    const url = `${environment.apiUrl}Produto/dezeviz/vida/apolices`;
    const request = this.http.get<ApiResponse<ApoliceVida[] | null>>(url, {
      headers: semAvisos(ehSeguradora(), ehSeguradora()),
    });
    return this.cache.loadFromObservable(url, request, undefined, UM_DIA);
  }

  getDadosCadastraisVida(
    cpf: string,
    grupo: string,
  ): Observable<ApiResponse<{ dadosPrincipais?: SeguradoVida[] | null } | null>> {
    return this.http.get<ApiResponse<{ dadosPrincipais?: SeguradoVida[] | null } | null>>(
      `${environment.apiUrl}Produto/dezeviz/vida/dadosCadastrais/${cpf}/${grupo}`,
      { headers: semAvisos(false) },
    );
  }

  putDadosCadastraisVida(
    corpo: AtualizacaoVida,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse> {
    return this.http.put<ApiResponse>(
      `${environment.apiUrl}Produto/dezeviz/vida/dadosCadastrais`,
      corpo,
      { headers: semAvisos(hideLoading, hideError) },
    );
  }
}
