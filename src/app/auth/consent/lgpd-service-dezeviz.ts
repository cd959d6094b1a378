import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import type { TermoSeguradora } from '../../core/models/termo-consentimento';

/** The consent term of the insurer's members. */
@Service()
export class LgpdServiceDezeviz {
  private readonly http = inject(HttpClient);

  getTermoConsentimento(
    hideloading = false,
    hideError = false,
  ): Observable<ApiResponse<TermoSeguradora | null>> {
    return this.http.get<ApiResponse<TermoSeguradora | null>>(`${environment.apiUrl}lgpd/dezeviz`, {
      headers: semAvisos(hideloading, hideError),
    });
  }

  /** Signs the term for the first time: the record goes without its `id`. */
  postTermoConsentimento(termo: TermoSeguradora): Observable<ApiResponse | null> {
    return this.http.post<ApiResponse | null>(`${environment.apiUrl}lgpd/dezeviz`, termo);
  }

  putTermoConsentimento(termo: TermoSeguradora): Observable<ApiResponse | null> {
    return this.http.put<ApiResponse | null>(`${environment.apiUrl}lgpd/dezeviz`, termo);
  }
}
