import { Service } from '@angular/core';

import type { EspecialidadeTeleconsulta } from '../models/escolhas';
import { ClienteAgendamento, modalidadeDe, type Resposta } from './cliente-agendamento';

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
    const planoPersonal = filtro.planoPersonal ? 'S' : 'N';
    return this.get('especialidades', { params: { ...filtro, tipoSolicitacao, planoPersonal } });
  }
}
