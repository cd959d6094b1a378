import { HttpClient } from '@angular/common/http';
import { InjectionToken, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { semAvisos } from '../http/cabecalhos';
import { CacheService } from '../http/cache-service';
import { caminhos } from '../http/caminhos';

/** The insurance branches that the member holds, by their codes from "1" to "5". */
export interface RamosUsuario {
  resultado?: { listaRamos?: { ramo?: { codigo: string | number }[] } };
}

/** What the areas of finance and of claims know about the member, and the core asks. */
export const RAMOS_DO_MEMBRO = new InjectionToken<
  () => Observable<ApiResponse<RamosUsuario | null>>
>('RAMOS_DO_MEMBRO', {
  factory: () => {
    const http = inject(HttpClient);
    return () =>
      http.get<ApiResponse<RamosUsuario | null>>(environment.apiUrl + caminhos.ramosUsuario, {
        headers: semAvisos(),
      });
  },
});

export const APOLICES_KOVAT = new InjectionToken<() => Observable<ApiResponse<unknown[]>>>(
  'APOLICES_KOVAT',
  {
    factory: () => {
      const http = inject(HttpClient);
      const cache = inject(CacheService);
      return () => {
        const url = `${environment.apiUrl}Produto/dezeviz/vida/apolices-kovat`;
        const pedido = http.get<ApiResponse<unknown[]>>(url, { headers: semAvisos() });
        return cache.loadFromObservable(url, pedido, undefined, 86400);
      };
    },
  },
);
