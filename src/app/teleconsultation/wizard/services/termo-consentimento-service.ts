import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class TermoConsentimentoService extends ClienteAgendamento {
  /** The present one: a consent to the text of an hour ago would be worth nothing. */
  buscarTermoConsentimento(): Resposta<{ termoId: Codigo }> {
    return this.get('termo-aceite');
  }
}
