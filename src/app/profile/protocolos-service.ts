import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { daPessoa } from '../core/http/da-pessoa';

export interface ProtocoloDaLista {
  numeroProtocolo: string | null;
  exibirDetalhes: boolean;
  /** 1 done, 2 being looked at, 3 cancelled. */
  status?: number | null;
  tipoAtendimento?: string | null;
  /** Ready to be shown, like the closing date. */
  dataAbertura?: string;
}

export interface DetalheProtocolo extends Omit<ProtocoloDaLista, 'exibirDetalhes'> {
  numeroProtocolo: string;
  dataTermino?: string | null;
  origem?: string;
  autorizacoes?: { nrAutorizacao: string }[] | null;
  historicoUltimaSolucao?: string | null;
}

/** The requests that the selected person has opened with the cooperative. */
@Service()
export class ProtocolosService {
  private readonly http = inject(HttpClient);

  /** Ten to a page. */
  getProtocolos(pagina?: number): Observable<ApiResponse<ProtocoloDaLista[] | null>> {
    return this.http.get<ApiResponse<ProtocoloDaLista[] | null>>(
      `${environment.apiUrl}Produto/vestra/protocolos`,
      { params: { pagina: pagina || 1, t: Date.now() }, context: daPessoa() },
    );
  }

  /** Without the envelope. */
  getProtocolo(numeroProtocolo: string, hideloading = false): Observable<DetalheProtocolo> {
    return this.http.get<DetalheProtocolo>(url('consultaPorProtocolo', numeroProtocolo), {
      headers: { hideloading: String(hideloading) },
    });
  }

  /** In Base64. */
  getPdfProtocolo(numeroProtocolo: string): Observable<string> {
    return this.http.get(url('obterPdfProtocolo', numeroProtocolo), { responseType: 'text' });
  }
}

function url(operacao: string, numeroProtocolo: string): string {
  return `${environment.apiUrl}Produto/protocolo/${operacao}/${encodeURIComponent(numeroProtocolo)}`;
}
