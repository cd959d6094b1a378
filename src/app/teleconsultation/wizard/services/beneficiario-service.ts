import { Service } from '@angular/core';

import { type Resposta, segmentos } from '#core/http/api-service';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class BeneficiarioService extends ClienteAgendamento {
  /** Members of a personal plan begin with a reference doctor. */
  planoEhPersonal(codigoProduto: string): Resposta<boolean> {
    return this.getGuardado(`planoPersonal/${segmentos(codigoProduto)}`);
  }

  existeConsultaPresencial(carteira: string): Resposta<boolean> {
    return this.get(`existeConsultaPresencial/${segmentos(carteira)}`);
  }
}
