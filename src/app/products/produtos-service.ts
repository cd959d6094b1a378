import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { caminhos } from '../core/http/caminhos';

/** A product that the digital broker sells. */
export interface ProdutoCorretora {
  produto: string;
  utm?: string;
  titulo?: string;
  subtitulo?: string;
  descricao?: string;
  saibaMaisUrl?: string;
  [campo: string]: unknown;
}

/** The products that the member can have, and where they are sold. */
@Service()
export class ProdutosService {
  private readonly http = inject(HttpClient);
  private readonly cache = inject(CacheService);

  obterOfertasProdutos(): Observable<ApiResponse<ProdutoCorretora[] | null>> {
    const url = `${environment.apiUrl}Oferta/produtos`;
    return this.cache.loadFromObservable(
      url,
      this.http.get<ApiResponse<ProdutoCorretora[] | null>>(url, {
        headers: { hideError: 'true' },
      }),
    );
  }

  /** `data` is the address at which the broker sells the product to the member; it is new each time. */
  obterInfoCorretoraProdutos(
    produto: string,
    utm = '',
    origem = 'produtos',
  ): Observable<ApiResponse<string | null>> {
    const url = `${environment.apiUrl}${caminhos.corretora}/${encodeURIComponent(produto)}`;
    return this.http.get<ApiResponse<string | null>>(url, {
      params: { origem, utm, t: String(Date.now()) },
    });
  }
}
