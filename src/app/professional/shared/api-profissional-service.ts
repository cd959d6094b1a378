import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { CacheService } from '../../core/http/cache-service';
import { soLeitura } from '../../core/http/interceptor';

/** The calls of the professional area, by their path after the back end's address. */
@Service()
export class ApiProfissionalService {
  private readonly cacheService = inject(CacheService);
  private readonly httpClient = inject(HttpClient);

  ler<T>(caminho: string, headers?: Record<string, string>): Observable<ApiResponse<T>> {
    return this.httpClient.get<ApiResponse<T>>(environment.apiUrl + caminho, { headers });
  }

  lerEmCache<T>(caminho: string, headers?: Record<string, string>): Observable<ApiResponse<T>> {
    return this.cacheService.loadFromObservable(
      environment.apiUrl + caminho,
      this.ler<T>(caminho, headers),
    );
  }

  enviar<T>(
    caminho: string,
    corpo: object,
    headers?: Record<string, string>,
  ): Observable<ApiResponse<T>> {
    return this.httpClient.post<ApiResponse<T>>(environment.apiUrl + caminho, corpo, { headers });
  }

  /** Reads too, but what it asks for goes in the body. */
  consultar<T>(caminho: string, filtro: object): Observable<ApiResponse<T>> {
    const context = soLeitura();
    return this.httpClient.post<ApiResponse<T>>(environment.apiUrl + caminho, filtro, { context });
  }

  apagar(caminho: string): Observable<ApiResponse> {
    return this.httpClient.delete<ApiResponse>(environment.apiUrl + caminho);
  }
}
