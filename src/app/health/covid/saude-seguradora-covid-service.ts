import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';

@Service()
export class SaudeSeguradoraCovidService {
  private readonly api = inject(ApiService);

  /** Asks for a video room of the telemedicine partner. */
  getLinkConsultarMedicoOnlineDocWay<T = unknown>(pedido: unknown): Resposta<T> {
    return this.api.enviar('produto/dezeviz/saude/covid/links/docway', pedido);
  }

  /** The telephone number at which a doctor gives advice, day and night. */
  getTelefoneTeleorientacaoSaude(hideloading = false): Resposta<string> {
    return this.api.lerDoCache('produto/dezeviz/saude/teleorientacao/telefone', {
      headers: semAvisos(hideloading, false),
    });
  }
}
