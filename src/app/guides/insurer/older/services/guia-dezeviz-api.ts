import type { HttpContext } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, segmentos } from '#core/http/api-service';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { juntar } from '#core/text/juntar';
import type { Id } from '../registros';

/** The older guide's own back end. Each caller reports failures. */
@Service()
export class GuiaDezevizApi {
  private readonly api = inject(ApiService);

  /** `raiz` goes into the URL as it is. The other parts of the path are encoded. */
  pedir<T = unknown>(
    metodo: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE',
    [raiz, ...partes]: [string, ...Id[]],
    dados: { body?: object; params?: Record<string, Id>; context?: HttpContext } = {},
  ): Observable<T> {
    const url = environment.apiUrlGuiaMedicoDezeviz + juntar('/', raiz, segmentos(...partes));
    const headers = { 'Content-Type': 'application/json' };
    return dadosSeHouver(this.api.emSilencio.pedir(metodo, url, { ...dados, headers }));
  }
}
