import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { caminhos } from '../http/caminhos';
import { soLeitura } from '../http/interceptor';

export interface Sublink {
  titulo: string;
  url: string;
}

/** The links that are grouped under one address. */
@Service()
export class SublinkService {
  private readonly http = inject(HttpClient);

  /** The address may hold who the member is, so it travels in the body. */
  obterSublinks(url: string): Observable<ApiResponse<Sublink[] | null>> {
    return this.http.post<ApiResponse<Sublink[] | null>>(
      environment.apiUrl + caminhos.sublinks,
      { url },
      { context: soLeitura() },
    );
  }
}
