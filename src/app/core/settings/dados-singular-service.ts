import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';

/** Settings that a single cooperative makes for its own members. */
@Service()
export class DadosSingularService {
  private readonly api = inject(ApiService);

  get<T = Record<string, unknown>>(): Observable<ApiResponse<T>> {
    return this.api.lerDoCache('Cms/parametros/singular');
  }
}
