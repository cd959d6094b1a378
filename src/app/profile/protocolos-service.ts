import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { daPessoa } from '#core/http/da-pessoa';
import { dadosSeHouver } from '#core/http/dados-da-resposta';

export interface ProtocoloDaLista {
  numeroProtocolo: string | null;
  exibirDetalhes: boolean;
  /** 1 is done, 2 in progress, 3 cancelled. */
  status?: number | null;
  tipoAtendimento?: string | null;
  /** A text that can be shown as it is, like the closing date. */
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
  private readonly api = inject(ApiService);

  /** Each page has ten protocols. */
  getProtocolos(pagina?: number): Resposta<ProtocoloDaLista[]> {
    return this.api.ler('Produto/vestra/protocolos', {
      params: { pagina: pagina || 1, t: Date.now() },
      context: daPessoa(),
    });
  }

  getProtocolo(numeroProtocolo: string, hideloading = false): Observable<DetalheProtocolo | null> {
    return dadosSeHouver(
      this.api.ler<DetalheProtocolo | null>(url('consultaPorProtocolo', numeroProtocolo), {
        headers: { hideloading: String(hideloading) },
      }),
    );
  }

  /** In Base64. */
  getPdfProtocolo(numeroProtocolo: string): Observable<string> {
    return this.api.lerTexto(url('obterPdfProtocolo', numeroProtocolo));
  }
}

function url(operacao: string, numeroProtocolo: string): string {
  return `Produto/protocolo/${operacao}/${segmentos(numeroProtocolo)}`;
}
