import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, segmentos } from '#core/http/api-service';
import type { Id } from '../registros';

/** The older guide's own back end. Its answers have no envelope, and each caller reports failures. */
@Service()
export class GuiaDezevizApi {
  private readonly api = inject(ApiService);

  pedir<T = unknown>(
    metodo: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE',
    caminho: Id[],
    dados: { body?: object; params?: Record<string, Id> } = {},
  ): Observable<T> {
    const url = environment.apiUrlGuiaMedicoDezeviz + segmentos(...caminho);
    const headers = { 'Content-Type': 'application/json' };
    return this.api.emSilencio.semEnvelope.pedir(metodo, url, { ...dados, headers });
  }
}
