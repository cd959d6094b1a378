import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '../../../core/http/api-service';
import { semAvisos } from '../../../core/http/cabecalhos';
import { caminhosFinanceiro } from '../../../core/http/caminhos';
import type {
  IsencaoCoparticipacao,
  MesDeIsencoes,
  SolicitacaoIsencaoCoparticipacao,
} from '../coparticipacao';

/** Requests to be let off the co-payment of a visit to an emergency room. */
@Service()
export class IsencaoCoparticipacaoService {
  private readonly api = inject(ApiService);

  obterIsencaoCoparticipacao(numeroCarteira: string, ano: string): Resposta<MesDeIsencoes[]> {
    return this.api.ler(this.url, { params: { numeroCarteira, ano }, headers: semAvisos() });
  }

  solicitarIsencaoCoparticipacao(
    solicitacao: SolicitacaoIsencaoCoparticipacao,
  ): Resposta<IsencaoCoparticipacao> {
    return this.api.enviar(this.url, solicitacao, { headers: semAvisos() });
  }

  private get url(): string {
    return caminhosFinanceiro.isencaoCoparticipacao;
  }
}
