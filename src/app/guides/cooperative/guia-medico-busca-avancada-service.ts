import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, segmentos } from '#core/http/api-service';
import type { ItemDoGuia } from './guia-medico-models';

/** The guide's lookup lists. */
@Service()
export class GuiaMedicoBuscaAvancadaService {
  private readonly api = inject(ApiService);

  getEstados(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler('GuiaMedico/estados');
  }

  getCidades(codigoEstado: string | number): Observable<ApiResponse<{ nome: string }[]>> {
    return this.api.ler(`GuiaMedico/estados/${segmentos(codigoEstado)}/cidades`);
  }

  getProcedimentos(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.emSilencio.ler(`GuiaMedico/procedimentos/${segmentos(termo)}`);
  }

  /** The facilities that match; all of them for the empty term. */
  getFacilidadesPrestadorFiltro(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.emSilencio.lerDoCache(`GuiaMedico/facilidades/${segmentos(termo)}`);
  }
}
