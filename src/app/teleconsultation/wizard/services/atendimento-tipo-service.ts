import { Service } from '@angular/core';

import type {
  AtendimentoTipoTeleconsulta,
  Codigo,
  FiltroServicoTeleconsulta,
} from '../models/escolhas';
import { ClienteAgendamento, ESPERA_LONGA, type Resposta } from './cliente-agendamento';

@Service()
export class AtendimentoTipoService extends ClienteAgendamento {
  obterAtendimentosTipos(
    codigoServico: Codigo,
    { personal, ...filtro }: FiltroServicoTeleconsulta,
  ): Resposta<AtendimentoTipoTeleconsulta[]> {
    const params = { codigoServico, ...filtro, ...(personal !== undefined && { personal }) };
    return this.get('tiposatendimentos', { params, headers: ESPERA_LONGA });
  }
}
