import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class TermoConsentimentoService extends ClienteAgendamento {
  /** Never from the cache: the consent only counts for the current text. */
  buscarTermoConsentimento(): Resposta<{ termoId: Codigo }> {
    return this.get('termo-aceite');
  }
}
