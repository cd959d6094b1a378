import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { TermoSeguradora } from '#core/models/termo-consentimento';

/** The consent term of the insurer's members. */
@Service()
export class LgpdServiceDezeviz {
  private readonly api = inject(ApiService);

  getTermoConsentimento(hideloading = false, hideError = false): Resposta<TermoSeguradora> {
    return this.api.ler('lgpd/dezeviz', { headers: semAvisos(hideloading, hideError) });
  }

  /** Signs the term for the first time: the record goes without its `id`. */
  postTermoConsentimento(termo: TermoSeguradora): Resposta<unknown> {
    return this.api.enviar('lgpd/dezeviz', termo);
  }

  putTermoConsentimento(termo: TermoSeguradora): Resposta<unknown> {
    return this.api.mudar('lgpd/dezeviz', termo);
  }
}
