import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';
import { exigirResposta } from '#core/http/dados-da-resposta';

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

  /** An empty object for a tenant that has no policy. */
  buscarPoliticaPrivacidade(): Observable<PoliticaPrivacidade> {
    const headers = { tenant: environment.tenant };
    return this.api
      .lerDoCache<PoliticaPrivacidade | null>('cms/politica-privacidade', { headers })
      .pipe(map((resposta) => exigirResposta(resposta) ?? {}));
  }
}
