import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { CacheService } from '../http/cache-service';
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '../models/situacao-autorizacao';

const ICONES: Record<number, string | undefined> = {
  1: 'far fa-check-circle',
  2: 'far fa-check-square',
  3: 'far fa-clock',
  4: 'far fa-ban',
  5: 'far fa-times-circle',
};

/** The states of a cooperative's authorisations, for badges, legends and filters. */
@Service()
export class SituacoesAutorizacaoService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  obterStatusAutorizacao(): Observable<ApiResponse<SituacaoAutorizacao[] | null>> {
    return this.ler('situacoes');
  }

  obterStatusExibicaoAutorizacao(): Observable<ApiResponse<StatusExibicaoAutorizacao[] | null>> {
    return this.ler('status-exibicao');
  }

  obterStatusExibicaoAutorizacaoPorCodigo(
    codigo: string | number,
  ): Observable<ApiResponse<StatusExibicaoAutorizacao | null>> {
    return this.ler(`status-exibicao/${encodeURIComponent(codigo)}`);
  }

  /** Either list, in one shape. */
  listar(personalizadas = false): Observable<SituacaoAutorizacao[]> {
    return personalizadas
      ? this.obterStatusExibicaoAutorizacao().pipe(
          map(({ data }) => (data ?? []).map(comoSituacao)),
        )
      : this.obterStatusAutorizacao().pipe(map(({ data }) => data ?? []));
  }

  private ler<T>(caminho: string): Observable<T> {
    const url = `${environment.apiUrl}Cms/autorizacao/${caminho}`;
    return this.cache.loadFromObservable(url, this.http.get<T>(url));
  }
}

function comoSituacao({ status, cor, ...resto }: StatusExibicaoAutorizacao): SituacaoAutorizacao {
  return {
    ...resto,
    valor: String(status),
    nome: resto.descricao,
    icone: ICONES[status],
    corLetra: cor,
    corBorda: cor,
    corFundo: '#FFFBF5',
    reanalise: false,
  };
}
