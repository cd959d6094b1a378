import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { caminhosChamados } from '../../core/http/caminhos';
import { type Chamado, type NovoChamado, StatusChamado } from './chamado';

type Resposta<T> = Observable<ApiResponse<T | null>>;

/** The support tickets of dental members. */
@Service()
export class ChamadosService {
  private readonly http = inject(HttpClient);
  private readonly url = environment.apiUrl + caminhosChamados.chamados;

  /** Ten to a page, the newest first. */
  listar(pagina: number, busca: string, status?: StatusChamado): Resposta<Chamado[]> {
    return this.http.get<ApiResponse<Chamado[] | null>>(this.url, {
      params: { pagina, ...(busca && { busca }), ...(status && { status }) },
    });
  }

  obter(id: number): Resposta<Chamado> {
    return this.http.get<ApiResponse<Chamado | null>>(`${this.url}/${id}`);
  }

  abrir(chamado: NovoChamado): Resposta<Chamado> {
    return this.http.post<ApiResponse<Chamado | null>>(this.url, chamado);
  }

  /** Answers the ticket with the new message. */
  comentar(id: number, texto: string): Resposta<Chamado> {
    return this.http.post<ApiResponse<Chamado | null>>(`${this.url}/${id}/mensagens`, { texto });
  }
}
