import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../http/api-response';
import { CacheService } from '../http/cache-service';
import { environment } from './environment';

/** What a single cooperative sets for its own members. */
@Service()
export class DadosSingularService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  get<T = Record<string, unknown>>(): Observable<ApiResponse<T>> {
    const url = `${environment.apiUrl}Cms/parametros/singular`;
    return this.cache.loadFromObservable(url, this.http.get<ApiResponse<T>>(url));
  }
}
