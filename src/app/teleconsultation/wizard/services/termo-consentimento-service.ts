import { Service } from '@angular/core';

import type { Codigo } from '../models/escolhas';
import { ClienteAgendamento, type Resposta } from './cliente-agendamento';

@Service()
export class TermoConsentimentoService extends ClienteAgendamento {
  /** Its text is HTML. */
  buscarTermoConsentimento(): Resposta<{ termoId: Codigo; texto?: string }> {
    return this.getGuardado('termo-aceite');
  }
}
