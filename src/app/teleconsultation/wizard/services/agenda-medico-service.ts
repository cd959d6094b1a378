/*
 * Asks the booking back end for the dates and times of an agenda, and whether a provider takes
 * bookings. Both agenda queries translate the kind of consultation with `modalidadeDe`, so a
 * missing kind is sent as "Online".
 */
import { Service } from '@angular/core';

import { type Resposta, segmentos } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type {
  DataAgendaTeleconsulta,
  FiltroAgendaDatasTeleconsulta,
  FiltroAgendaHorariosTeleconsulta,
  HorarioTeleconsulta,
} from '../models/escolhas';
import { ClienteAgendamento, modalidadeDe } from './cliente-agendamento';

@Service()
export class AgendaMedicoService extends ClienteAgendamento {
  obterDatas(filtro: FiltroAgendaDatasTeleconsulta): Resposta<DataAgendaTeleconsulta[]> {
    const tipoSolicitacao = modalidadeDe(filtro.tipoSolicitacao);
    // The translated kind comes after the spread, or the filter's own value would win.
    return this.consultar('agenda-medico-datas', { ...filtro, tipoSolicitacao });
  }

  obterHorarios(
    filtro: FiltroAgendaHorariosTeleconsulta,
    tipoSolicitacao?: string,
  ): Resposta<HorarioTeleconsulta[]> {
    // Here the kind travels as a parameter beside the filter, not inside it.
    return this.consultar('v2/agenda-medico-horarios', filtro, {
      params: { tipoSolicitacao: modalidadeDe(tipoSolicitacao) },
    });
  }

  /** Whether a provider of the guide can be booked in the app. */
  obterPossuiAgendamento(codigoCredenciado: Codigo): Resposta<boolean> {
    return this.get(`possuiAgendamento/${segmentos(codigoCredenciado)}`);
  }
}
