import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import { CacheService } from '../../core/http/cache-service';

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
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  /** Not wrapped, unlike other answers. */
  buscarPoliticaPrivacidade(): Observable<PoliticaPrivacidade> {
    const url = `${environment.apiUrl}cms/politica-privacidade`;
    const headers = { tenant: environment.tenant };
    return this.cache.loadFromObservable(url, this.http.get<PoliticaPrivacidade>(url, { headers }));
  }
}
