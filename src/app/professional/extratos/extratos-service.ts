import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { Valor } from '#core/text/reais-pipe';

export interface ExtratoEmPdf {
  ano: number | string;
  mes?: number | string;
  url?: string;
  /** The document in Base64, where there is no address. */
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

  getExtratoCotaCapital(): Resposta<ListaDeExtratos> {
    return this.api.lerDoCache('Profissional/extrato-cotacapital', { headers: semAvisos(false) });
  }

  obterExtratoIrpf(): Resposta<ListaDeExtratos> {
    return this.api.lerDoCache('Profissional/extrato-irpf', { headers: semAvisos(false) });
  }

  getExtratoInss(periodo: string): Resposta<ExtratoInss> {
    return this.api.lerDoCache(`Profissional/extrato-inss/${segmentos(periodo)}`, {
      headers: semAvisos(false),
    });
  }

  obterCompetencias(): Resposta<string[]> {
    return this.api.lerDoCache('Profissional/demonstrativo-ise/competencias');
  }

  obterDemonstrativoPDF(competencia: string): Resposta<{ arquivoBase64: string; nome: string }> {
    return this.api.lerDoCache(`Profissional/demonstrativo-ise/${competencia.replace('/', '')}`);
  }
}
