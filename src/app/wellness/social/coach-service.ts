import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import { caminhos } from '../../core/http/caminhos';
import type { LinkRecurso } from '../../core/models/link-recurso';

/** A message of the wellness coach. */
export interface MensagemCoach {
  id: string;
  /** Its heading. */
  principal: string;
  /** Markdown. */
  corpo: string;
  /** "05/03/2026 14:30:00" */
  dataHora: string;
  /** The member has seen it. */
  vista: boolean;
  links: LinkRecurso[];
}

export interface FiltroMensagensCoach {
  categorias?: string[];
}

export interface PaginaResultados<T> {
  resultados?: T[];
  proximaPagina?: string;
}

/** The coach of the wellness area. */
@Service()
export class CoachService {
  private readonly http = inject(HttpClient);
  private readonly mensagens = `${environment.apiUrl}zad-iziro/coach/mensagens`;

  getMensagens(
    filtro: FiltroMensagensCoach,
    hideloading = 'true',
  ): Observable<ApiResponse<PaginaResultados<MensagemCoach> | null>> {
    return this.http.get<ApiResponse<PaginaResultados<MensagemCoach> | null>>(this.mensagens, {
      headers: { hideloading, hideError: 'true' },
      params: { ...filtro, t: Date.now() },
    });
  }

  postAlterarMensagem(
    mudanca: Partial<MensagemCoach>,
    id: string | number,
    hideloading = 'false',
  ): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(`${this.mensagens}/${encodeURIComponent(id)}`, mudanca, {
      headers: { hideloading, hideError: 'true' },
    });
  }

  /** The message itself, or a notification that was made of it. */
  deletarMensagem({ links }: { links?: readonly LinkRecurso[] }): Observable<ApiResponse> {
    const recurso = links?.find(({ rel }) => rel === 'self')?.href ?? '';
    return this.http.delete<ApiResponse>(environment.apiUrl + caminhos.recursoBemEstar, {
      headers: semAvisos(),
      params: { recurso },
    });
  }
}
