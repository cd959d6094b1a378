import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import type { TermoConsentimento } from '../../core/models/termo-consentimento';

const PLACEHOLDER = '<NOME_TENANT>';

/** The consent term and the privacy policy of every build outside the insurer's family. */
@Service()
export class LgpdServiceBrantis {
  private readonly http = inject(HttpClient);

  getTermoConsentimento(
    hideloading = false,
    hideError = false,
  ): Observable<ApiResponse<TermoConsentimento | null>> {
    return this.http
      .get<ApiResponse<TermoConsentimento | null>>(`${environment.apiUrl}cms/termo-consentimento`, {
        headers: semAvisos(hideloading, hideError),
      })
      .pipe(map((resposta) => ({ ...resposta, data: comNomeDoTenant(resposta.data) })));
  }

  /** `data` is true once the member has accepted the policy. */
  getPoliticaPrivacidade(): Observable<ApiResponse<boolean | null>> {
    return this.http.get<ApiResponse<boolean | null>>(
      `${environment.apiUrl}cms/aceite-politica-privacidade`,
      { headers: semAvisos(true, false) },
    );
  }
}

function comNomeDoTenant(termo: TermoConsentimento | null): TermoConsentimento | null {
  const consentimentos = termo?.consentimentos?.map((consentimento) => ({
    ...consentimento,
    titulo: consentimento.titulo.replace(PLACEHOLDER, () => environment.nomeTenant),
    descricao: consentimento.descricao.replace(PLACEHOLDER, () => environment.nomeTenant),
  }));
  return termo && { ...termo, consentimentos };
}
