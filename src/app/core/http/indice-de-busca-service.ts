import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from './api-service';
import { semAvisos } from './cabecalhos';
import { soDados } from './dados-da-resposta';

export interface RespostaDoIndice<T> {
  value?: T[];
  /** How many matches there are on all pages, when the query asked for `count`. */
  '@odata.count'?: number;
}

/** The hosted full-text search, which the phone queries directly. Callers show failures themselves. */
@Service()
export class IndiceDeBuscaService {
  private readonly api = inject(ApiService);

  get cabecalhos(): Record<string, string> {
    return {
      'Content-Type': 'application/json',
      'api-key': environment.chaveIndiceBusca,
      ...semAvisos(),
    };
  }

  consultar<T>(indice: string, versao: string, consulta: object): Observable<RespostaDoIndice<T>> {
    const url = enderecoDe(indice, 'search', `api-version=${versao}`);
    return soDados(this.api.consultar(url, consulta, { headers: this.cabecalhos }));
  }

  /** Searches by GET. Gives the documents, or the result of an operation such as "suggest". */
  ler<T>(indice: string, consulta: string, operacao = ''): Observable<RespostaDoIndice<T>> {
    const url = enderecoDe(indice, operacao, consulta);
    return soDados(this.api.ler(url, { headers: this.cabecalhos }));
  }
}

function enderecoDe(indice: string, operacao: string, consulta: string): string {
  const documentos = `${environment.urlIndiceBusca}/indexes/${indice}/docs`;
  return `${documentos}${operacao && `/${operacao}`}?${consulta}`;
}
