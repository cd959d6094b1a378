import { Service, inject } from '@angular/core';

import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { BuscaDeDocumento } from './catalogo-de-documentos';

/** The letters and certificates that the insurer issues. */
@Service()
export class DocumentsService {
  private readonly api = inject(ApiService);

  /** No `data` when the contract has no such document. */
  getDocumentsPaperLess(
    search: BuscaDeDocumento,
    hideLoading = false,
    hideError = false,
  ): Resposta<{ url: string }> {
    return this.api.consultar('Produto/dezeviz/saude/documentos/carta', search, {
      headers: semAvisos(hideLoading, hideError),
    });
  }
}
