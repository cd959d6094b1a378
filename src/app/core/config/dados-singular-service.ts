import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../http/api-response';
import { ApiService } from '../http/api-service';
import { environment } from './environment';

/** What a single cooperative sets for its own members. */
@Service()
export class DadosSingularService {
  private readonly api = inject(ApiService);

  get<T = Record<string, unknown>>(): Observable<ApiResponse<T>> {
    const url = `${environment.apiUrl}Cms/parametros/singular`;
    return this.api.lerDoCache(url);
  }
}
