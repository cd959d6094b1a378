/*
 * Reads the kinds of attendance for one service, with the long waiting time.
 */
import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type { AtendimentoTipoTeleconsulta, FiltroServicoTeleconsulta } from '../models/escolhas';
import { ClienteAgendamento, ESPERA_LONGA } from './cliente-agendamento';

@Service()
export class AtendimentoTipoService extends ClienteAgendamento {
  obterAtendimentosTipos(
    codigoServico: Codigo,
    { personal, ...filtro }: FiltroServicoTeleconsulta,
  ): Resposta<AtendimentoTipoTeleconsulta[]> {
    // An undefined `personal` is left out altogether, since `completar` would send it as an empty
    // text. False is still sent.
    const params = { codigoServico, ...filtro, ...(personal !== undefined && { personal }) };
    return this.get('tiposatendimentos', { params, headers: ESPERA_LONGA });
  }
}
