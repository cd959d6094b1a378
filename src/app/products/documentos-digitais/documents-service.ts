import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import type { BuscaDeDocumento } from './catalogo-de-documentos';

/** The letters and certificates that the insurer issues. */
@Service()
export class DocumentsService {
  private readonly http = inject(HttpClient);

  /** No `data` when the contract has no such document. */
  getDocumentsPaperLess(
    search: BuscaDeDocumento,
    hideLoading = false,
    hideError = false,
  ): Observable<ApiResponse<{ url: string } | null>> {
    return this.http.post<ApiResponse<{ url: string } | null>>(
      `${environment.apiUrl}Produto/dezeviz/saude/documentos/carta`,
      search,
      { headers: semAvisos(hideLoading, hideError) },
    );
  }
}
