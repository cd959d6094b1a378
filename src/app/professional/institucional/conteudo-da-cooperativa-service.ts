import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { ApiService } from '../../core/http/api-service';

export interface DocumentoDaCooperativa {
  /** HTML. */
  texto: string;
  link?: string;
  mesReferencia?: number | string;
  anoReferencia?: number | string;
}

export interface OrgaoDaCooperativa {
  titulo: string;
  profissionais: { cargo: string; nome: string }[];
}

export interface RelatorioDeGestao {
  idGestaoVista: number;
  titulo: string;
  /** HTML. */
  descricao?: string;
  linkVideo?: string;
  linkRelatorio?: string;
}

/** What the cooperative publishes about itself for its doctors. */
@Service()
export class ConteudoDaCooperativaService {
  private readonly api = inject(ApiService);

  obterDocumento(
    nome: 'codigo-conduta' | 'idss',
  ): Observable<ApiResponse<DocumentoDaCooperativa | null>> {
    return this.api.lerDoCache(`Cms/${nome}`);
  }

  obterDiretoria(): Observable<ApiResponse<OrgaoDaCooperativa[] | null>> {
    return this.api.ler('Cms/diretoria-conselhos');
  }

  getPeriods(): Observable<ApiResponse<string[] | null>> {
    return this.api.lerDoCache('Cms/gestaoVista/periodos');
  }

  getReports(periodo: string): Observable<ApiResponse<RelatorioDeGestao[] | null>> {
    return this.api.lerDoCache(`Cms/gestaoVista/${periodo}`);
  }

  getReport(id: string): Observable<ApiResponse<RelatorioDeGestao | null>> {
    return this.api.lerDoCache(`Cms/gestaoVista-detalhe/${encodeURIComponent(id)}`);
  }
}
