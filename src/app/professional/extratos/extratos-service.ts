import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { ApiService } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import type { Valor } from '../shared/valor';

export interface ExtratoEmPdf {
  ano: number | string;
  mes?: number | string;
  url?: string;
  /** Base64, where there is no address. */
  arquivoPdf?: string;
}

export interface ListaDeExtratos {
  listaExtratos?: ExtratoEmPdf[];
}

export interface ExtratoInss {
  nome: string;
  inss: string;
  pis: string;
  competencia?: string;
  dataCredito?: string;
  tetoMaxContribuicaoInss?: Valor;
  contribuicoesOutrasFontes?: Valor;
  saldo?: Valor;
  contribuicaoEmpresa?: Partial<
    Record<'pessoaFisica' | 'pessoaJuridica' | 'total', { base: Valor; contribuicao: Valor }>
  >;
}

/** The doctor's statements other than that of the production. */
@Service()
export class ExtratosService {
  private readonly api = inject(ApiService);

  getExtratoCotaCapital(): Observable<ApiResponse<ListaDeExtratos | null>> {
    return this.api.lerDoCache('Profissional/extrato-cotacapital', { headers: semAvisos(false) });
  }

  obterExtratoIrpf(): Observable<ApiResponse<ListaDeExtratos | null>> {
    return this.api.lerDoCache('Profissional/extrato-irpf', { headers: semAvisos(false) });
  }

  getExtratoInss(periodo: string): Observable<ApiResponse<ExtratoInss | null>> {
    return this.api.lerDoCache(`Profissional/extrato-inss/${periodo}`, {
      headers: semAvisos(false),
    });
  }

  obterCompetencias(): Observable<ApiResponse<string[] | null>> {
    return this.api.lerDoCache('Profissional/demonstrativo-ise/competencias');
  }

  obterDemonstrativoPDF(
    competencia: string,
  ): Observable<ApiResponse<{ arquivoBase64: string; nome: string } | null>> {
    return this.api.lerDoCache(`Profissional/demonstrativo-ise/${competencia.replace('/', '')}`);
  }
}
