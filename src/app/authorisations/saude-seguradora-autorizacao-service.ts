import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';

/** An authorisation, as lists show it. */
export interface AutorizacaoSeguradora {
  numero: string;
  status: string;
  subStatus: string;
  segurado: { cpf: string };
  [campo: string]: unknown;
}

export interface DetalheAutorizacao {
  status?: string | null;
  substatus?: number | null;
}

export interface FiltroAutorizacoes {
  search: string;
  page: number;
  pageSize: number;
  orderDirection: 'ASC' | 'DESC';
  orderBy: string;
  periodo: unknown;
  /** Names. */
  beneficiarios: string[];
  situacoes: unknown[];
  cpf: string;
}

/** The authorisations of the insurer's health members. */
@Service()
export class SaudeSeguradoraAutorizacaoService {
  private readonly http = inject(HttpClient);
  private readonly url = `${environment.apiUrl}Produto/dezeviz/saude/autorizacoes`;

  getAutorizacoes(
    filtro: FiltroAutorizacoes,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse<AutorizacaoSeguradora[] | null>> {
    return this.http.post<ApiResponse<AutorizacaoSeguradora[] | null>>(this.url, filtro, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  getDetalheAutorizacao(
    numero: string,
    hideLoading = true,
  ): Observable<ApiResponse<DetalheAutorizacao | null>> {
    const url = `${this.url}/detalhe/${encodeURIComponent(numero)}`;
    return this.http.get<ApiResponse<DetalheAutorizacao | null>>(url, {
      headers: semAvisos(hideLoading, false),
    });
  }
}
