/*
 * Reads the exemption requests of one card number in one year and sends new ones, both at the same
 * path. The list page uses the read and the form page the sending.
 */
import { Service, inject } from '@angular/core';

import { caminhosFinanceiro } from '#core/config/caminhos';
import { ApiService, type Resposta } from '#core/http/api-service';
import { aceitarComAviso } from '#core/http/desfecho';
import type {
  IsencaoCoparticipacao,
  MesDeIsencoes,
  SolicitacaoIsencaoCoparticipacao,
} from '../coparticipacao';

/** Requests to be let off the co-payment of a visit to an emergency room. */
@Service()
export class IsencaoCoparticipacaoService {
  private readonly api = inject(ApiService).emSilencio;

  obterIsencaoCoparticipacao(numeroCarteira: string, ano: string): Resposta<MesDeIsencoes[]> {
    // Card number and year go as query parameters, and the answer comes grouped by month of care.
    return this.api.ler(caminhosFinanceiro.isencaoCoparticipacao, {
      params: { numeroCarteira, ano },
    });
  }

  solicitarIsencaoCoparticipacao(
    solicitacao: SolicitacaoIsencaoCoparticipacao,
  ): Resposta<IsencaoCoparticipacao> {
    // The function given to `aceitarComAviso` picks the id out of the answer, the same id that the
    // form page shows as protocol number.
    return this.api
      .enviar<IsencaoCoparticipacao>(caminhosFinanceiro.isencaoCoparticipacao, solicitacao)
      .pipe(aceitarComAviso(({ id }) => id));
  }
}
