/*
 * Reads the services that can be booked and the message that belongs to each. The list goes
 * through the cache, the message doesn't; both use the long waiting time.
 */
import { Service } from '@angular/core';

import { type Resposta, segmentos } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type { FiltroServicoTeleconsulta, ServicoTeleconsulta } from '../models/escolhas';
import { ClienteAgendamento, ESPERA_LONGA } from './cliente-agendamento';

@Service()
export class ServicoService extends ClienteAgendamento {
  obterServicos({
    personal,
    ...filtro
  }: FiltroServicoTeleconsulta): Resposta<ServicoTeleconsulta[]> {
    // Leaves `personal` out if it is undefined, because `completar` would otherwise send it empty.
    const params = { ...filtro, ...(personal !== undefined && { personal }) };
    return this.getGuardado('servicos', { params, headers: ESPERA_LONGA });
  }

  /** What the member should know before booking this service. The text may be empty. */
  obterMensagemPorServico(codigoServico: Codigo): Resposta<string> {
    return this.get(`mensagemPorServico/${segmentos(codigoServico)}`, { headers: ESPERA_LONGA });
  }
}
