import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { semAvisos } from '../core/http/cabecalhos';
import type { AtualizacaoPrevidencia, DadosCadastraisPrevidencia } from './dados-cadastrais';

type Cadastros = ApiResponse<{ dadosCadastrais?: DadosCadastraisPrevidencia[] | null } | null>;

export interface PropostaResumida {
  numero: string;
  nomeProduto: string;
  situacao?: string;
}

/** The insurer's pension line. */
@Service()
export class PrevidenciaService {
  private readonly http = inject(HttpClient);

  getPropostaCliente(): Observable<ApiResponse<{ proposta?: PropostaResumida[] } | null>> {
    return this.http.get<ApiResponse<{ proposta?: PropostaResumida[] } | null>>(
      `${environment.apiUrl}Produto/dezeviz/previdencia/propostas/cliente`,
    );
  }

  getDadosCadastrais(corpo: { token?: string }): Observable<Cadastros> {
    return this.http.post<Cadastros>(this.url('dadosCadastrais'), corpo);
  }

  salvarDadosCadastraisPrevidencia(
    dados: AtualizacaoPrevidencia,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse | null> {
    return this.http.put<ApiResponse | null>(this.url('dadosCadastrais'), dados, {
      headers: semAvisos(hideLoading && !hideError, hideError),
    });
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}Produto/dezeviz/previdencia/${caminho}`;
  }
}
