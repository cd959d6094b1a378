/*
 * Reads the specialties that fit a member and a kind of consultation.
 */
import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import type { EspecialidadeTeleconsulta } from '../models/escolhas';
import { ClienteAgendamento, modalidadeDe } from './cliente-agendamento';

@Service()
export class EspecialidadeService extends ClienteAgendamento {
  obterEspecialidades(filtro: {
    idade: number;
    tipoSolicitacao?: string;
    tipoAtendimento?: string;
    planoPersonal?: boolean;
    sexo?: string;
    carteira?: string;
  }): Resposta<EspecialidadeTeleconsulta[]> {
    const tipoSolicitacao = modalidadeDe(filtro.tipoSolicitacao);
    // A missing flag becomes "N", so the back end never gets it empty. Other filter fields without
    // a value, such as `sexo`, are sent as empty texts.
    const planoPersonal = filtro.planoPersonal ? 'S' : 'N';
    return this.get('especialidades', { params: { ...filtro, tipoSolicitacao, planoPersonal } });
  }
}
