import { Service, inject } from '@angular/core';

import { environment } from '../../core/config/environment';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';

@Service()
export class SaudeSeguradoraCovidService {
  private readonly api = inject(ApiService);

  /** The number at which a doctor gives advice, day and night. */
  getTelefoneTeleorientacaoSaude(hideloading = false): Resposta<string> {
    const url = `${environment.apiUrl}produto/dezeviz/saude/teleorientacao/telefone`;
    return this.api.lerDoCache(url, { headers: semAvisos(hideloading, false) });
  }
}
