import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { aceitarComAviso } from '#core/http/desfecho';

/** A file that has already been uploaded to the back end. */
export interface DocumentoEnviado {
  url: string;
  nome: string;
}

@Service()
export class SecaoEnvioArquivosService {
  private readonly api = inject(ApiService);

  enviar(idSecao: number, documentos: DocumentoEnviado[]): Observable<ApiResponse> {
    return this.api.emSilencio
      .enviar<unknown>(`cms/secoes/${idSecao}/envio-arquivo`, documentos)
      .pipe(aceitarComAviso());
  }
}
