import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import type {
  SituacaoAutorizacao,
  StatusExibicaoAutorizacao,
} from '#core/models/situacao-autorizacao';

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
    return this.api.lerDoCache('Cms/autorizacao/situacoes');
  }

  obterStatusExibicaoAutorizacao(): Resposta<StatusExibicaoAutorizacao[]> {
    return this.api.lerDoCache('Cms/autorizacao/status-exibicao');
  }

  obterStatusExibicaoAutorizacaoPorCodigo(
    codigo: string | number,
  ): Resposta<StatusExibicaoAutorizacao> {
    return this.api.lerDoCache(`Cms/autorizacao/status-exibicao/${segmentos(codigo)}`);
  }

  /** The usual states, or those with names of their own, in one shape. */
  listar(personalizadas = false): Observable<SituacaoAutorizacao[]> {
    return personalizadas
      ? this.obterStatusExibicaoAutorizacao().pipe(
          map((resposta) => exigirLista(resposta).map(comoSituacao)),
        )
      : this.obterStatusAutorizacao().pipe(map(exigirLista));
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
