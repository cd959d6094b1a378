import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '#core/models/situacao-autorizacao';
import { textoDe } from '#core/text/texto';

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
  private readonly api = inject(ApiService);

  obterStatusAutorizacao(): Resposta<SituacaoAutorizacao[]> {
    return this.api
      .lerDoCache<SituacaoAutorizacao[] | null>('Cms/autorizacao/situacoes')
      .pipe(map(valoresEmTexto));
  }

  obterStatusExibicaoAutorizacao(): Resposta<StatusExibicaoAutorizacao[]> {
    return this.api.lerDoCache('Cms/autorizacao/status-exibicao');
  }

  obterStatusExibicaoAutorizacaoPorCodigo(
    codigo: string | number,
  ): Resposta<StatusExibicaoAutorizacao> {
    return this.api.lerDoCache(`Cms/autorizacao/status-exibicao/${segmentos(codigo)}`);
  }

  /** All states in one shape: the usual ones, or those that the cooperative has named itself. */
  listar(personalizadas = false): Observable<SituacaoAutorizacao[]> {
    return personalizadas
      ? this.obterStatusExibicaoAutorizacao().pipe(
          map((resposta) => exigirLista(resposta).map(comoSituacao)),
        )
      : this.obterStatusAutorizacao().pipe(map(exigirLista));
  }
}

/**
 * Turns the states' values into texts: they may come as numbers, but the whole app compares them with texts.
 */
export function valoresEmTexto(
  resposta: ApiResponse<SituacaoAutorizacao[] | null>,
): ApiResponse<SituacaoAutorizacao[] | null> {
  const data = resposta.data?.map((uma) => ({ ...uma, valor: textoDe(uma.valor) })) ?? null;
  return { ...resposta, data };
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
