import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { IndiceDeBuscaService, type RespostaDoIndice } from '#core/http/indice-de-busca-service';

export interface CodigoMedico {
  Codigo: string;
  Descricao: string;
}

export const CODIGOS_POR_PAGINA = 15;

/** A code is searched by how it begins, words by similar spelling. */
export function termoDoIndice(texto: string): string {
  // The index would read these signs as operators of its query language.
  const termo = texto.replace(/[+&|!(){}[\]^"~*?:\\/]/g, ' ').trim();
  return termo && termo + (/^..?\d/.test(termo) ? '*' : '~');
}

/** Disease and procedure codes, from the hosted search index. Pages count from 0. */
@Service()
export class CidTussService {
  private readonly indiceDeBuscaService = inject(IndiceDeBuscaService);

  obterDisponiveis(
    tabela: 'cid10' | 'tuss',
    termo = '',
    pagina = 0,
  ): Observable<RespostaDoIndice<CodigoMedico>> {
    return this.indiceDeBuscaService.consultar(
      `${tabela}${environment.production ? 'prd' : 'hom'}-index`,
      '2020-06-30',
      {
        search: termo,
        select: 'Codigo, Descricao',
        queryType: 'full',
        searchMode: 'all',
        orderby: 'Codigo',
        skip: CODIGOS_POR_PAGINA * pagina,
        top: CODIGOS_POR_PAGINA,
      },
    );
  }
}
