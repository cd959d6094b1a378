import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, segmentos } from '#core/http/api-service';
import type { ItemDoGuia } from './guia-medico-models';

/** The guide's lookup lists. */
@Service()
export class GuiaMedicoBuscaAvancadaService {
  private readonly api = inject(ApiService);

  getRedes(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler('GuiaMedico/redes');
  }

  getEstados(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler('GuiaMedico/estados');
  }

  getCidades(codigoEstado: string | number): Observable<ApiResponse<{ nome: string }[]>> {
    return this.api.ler(`GuiaMedico/estados/${segmentos(codigoEstado)}/cidades`);
  }

  getCidadesComCredenciados(): Observable<ApiResponse<{ nome: string }[]>> {
    return this.api.ler('GuiaMedico/cidadesComCredenciados');
  }

  getCidadesPorTenant(): Observable<ApiResponse<{ nome: string }[]>> {
    return this.api.ler('GuiaMedico/tenant/cidades');
  }

  getAreasAtuacao(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler('GuiaMedico/areasatuacao');
  }

  getAreasAtuacaoPorEspecialidade(codigo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler(`GuiaMedico/especialidades/${segmentos(codigo)}/areasatuacao`);
  }

  getTiposRecurso(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.ler('GuiaMedico/tiposrecurso');
  }

  getEspecialidades(): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.lerDoCache('GuiaMedico/especialidades');
  }

  getProcedimentos(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.emSilencio.ler(`GuiaMedico/procedimentos/${segmentos(termo)}`);
  }

  /** The facilities that match; all of them for the empty term. */
  getFacilidadesPrestadorFiltro(termo: string): Observable<ApiResponse<ItemDoGuia[]>> {
    return this.api.emSilencio.lerDoCache(`GuiaMedico/facilidades/${segmentos(termo)}`);
  }
}
