import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { ApiService } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import type { ItemDoGuia } from './guia-medico-models';

/** The guide's lookup lists. */
@Service()
export class GuiaMedicoBuscaAvancadaService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);

  getEstados(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.obter('estados');
  }

  getCidades(codigoEstado: string | number): Observable<ApiResponse<{ nome: string }[]>> {
    return this.obter(`estados/${codigoEstado}/cidades`);
  }

  getProcedimentos(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.obter(`procedimentos/${encodeURIComponent(termo)}`, semAvisos());
  }

  /** All of them for the empty term. */
  getFacilidadesPrestadorFiltro(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    const caminho = `facilidades/${encodeURIComponent(termo)}`;
    const pedido = this.obter<ItemDoGuia>(caminho, semAvisos());
    return this.cache.loadFromObservable(this.url(caminho), pedido);
  }

  private obter<T>(caminho: string, headers = {}): Observable<ApiResponse<T[]>> {
    return this.api.ler(this.url(caminho), { headers });
  }

  private url(caminho: string): string {
    return `${environment.apiUrl}GuiaMedico/${caminho}`;
  }
}
