/*
 * Reads the institutional content under the Cms path: documents, boards and management reports.
 * Reports are reached in steps: getPeriods gives the periods, getReports the reports of one
 * period, and getReport a single one by its id.
 */
import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';

export interface DocumentoDaCooperativa {
  /** HTML. */
  texto: string;
  link?: string;
  /**
   * Month and year are separate and optional, so one may come without the other; the document page
   * shows them when both are there.
   */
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

  obterDocumento(nome: 'codigo-conduta' | 'idss'): Resposta<DocumentoDaCooperativa> {
    return this.api.lerDoCache(`Cms/${nome}`);
  }

  obterDiretoria(): Resposta<OrgaoDaCooperativa[]> {
    // Uses ler, unlike the other methods here, which go through lerDoCache.
    return this.api.ler('Cms/diretoria-conselhos');
  }

  getPeriods(): Resposta<string[]> {
    return this.api.lerDoCache('Cms/gestaoVista/periodos');
  }

  getReports(periodo: string): Resposta<RelatorioDeGestao[]> {
    return this.api.lerDoCache(`Cms/gestaoVista/${segmentos(periodo)}`);
  }

  getReport(id: string): Resposta<RelatorioDeGestao> {
    return this.api.lerDoCache(`Cms/gestaoVista-detalhe/${segmentos(id)}`);
  }
}
