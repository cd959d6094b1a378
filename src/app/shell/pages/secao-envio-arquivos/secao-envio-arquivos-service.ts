import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../../core/config/environment';
import type { ApiResponse } from '../../../core/http/api-response';
import { semAvisos } from '../../../core/http/cabecalhos';

/** A file that the back end has already been sent. */
export interface DocumentoEnviado {
  url: string;
  nome: string;
}

@Service()
export class SecaoEnvioArquivosService {
  private readonly http = inject(HttpClient);

  enviar(idSecao: number, documentos: DocumentoEnviado[]): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(
      `${environment.apiUrl}cms/secoes/${idSecao}/envio-arquivo`,
      documentos,
      { headers: semAvisos() },
    );
  }
}
