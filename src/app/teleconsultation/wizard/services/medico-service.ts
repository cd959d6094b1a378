/*
 * Finds doctors for a request, and the places where a member's reference doctor attends. The
 * search sends its values as named parameters; the places are asked for by values in the path,
 * whose order therefore matters.
 */
import { Service } from '@angular/core';

import { type Resposta, segmentos } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type {
  FiltroMedicoTeleconsulta,
  LocalMedicoReferencia,
  MedicoTeleconsulta,
} from '../models/escolhas';
import { ClienteAgendamento, modalidadeDe } from './cliente-agendamento';

@Service()
export class MedicoService extends ClienteAgendamento {
  obterMedicos(
    { especialidade, medico }: FiltroMedicoTeleconsulta,
    pedido: {
      tipoSolicitacao?: string;
      credenciados: (Codigo | undefined)[];
      codigoServico?: Codigo;
      codigoTipoAtendimento?: Codigo;
      sexo?: string;
      dataNascimento?: string;
      nrCarteira?: string;
    },
  ): Resposta<MedicoTeleconsulta[]> {
    // The last two entries must follow the spread, since they replace raw values of `pedido`.
    // Undefined providers leave a gap in the joined text: [12, undefined, 7] becomes "12,,7".
    const params = {
      especialidadeCodigo: especialidade,
      medicoNome: medico,
      ...pedido,
      tipoSolicitacao: modalidadeDe(pedido.tipoSolicitacao),
      credenciados: pedido.credenciados.join(','),
    };
    return this.get('medicos', { params });
  }

  /**
   * The limits of 10 apply only if an argument is left out or undefined; null would go into the
   * path.
   */
  obterLocalMedicoReferencia(
    carteira: string,
    totalMedicos = 10,
    limiteDias = 10,
  ): Resposta<LocalMedicoReferencia[]> {
    return this.get(`localMedicoReferencia/${segmentos(carteira, totalMedicos, limiteDias)}`);
  }
}
