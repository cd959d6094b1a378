import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';

/** The tenant's privacy policy, and where it is shown. */
export interface PoliticaPrivacidade {
  usaTemplateCustomizado?: boolean;
  /** 1 and 2: the text of `templateHtml`; 3: the page at `linkPoliticaPrivacidade`. */
  tipoPoliticaPrivacidade?: number;
  templateHtml?: string | null;
  linkPoliticaPrivacidade?: string | null;
  exibirNoCadastroRapido?: boolean;
  descricaoCadastroRapido?: string | null;
}

@Service()
export class PrivacidadeService {
  private readonly api = inject(ApiService);

  /** The answer comes without the usual envelope. */
  buscarPoliticaPrivacidade(): Observable<PoliticaPrivacidade> {
    const headers = { tenant: environment.tenant };
    return this.api.semEnvelope.lerDoCache('cms/politica-privacidade', { headers });
  }
}
