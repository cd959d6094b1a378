/*
 * Reads statements and their lists from the back end through ApiService.lerDoCache, one path per
 * kind. Where a call passes temConteudo, that function tells whether an answer holds anything
 * worth keeping.
 */
import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { Valor } from '../shared/reais-pipe';

/**
 * Both url and arquivoPdf are optional, so a caller must check which of them came.
 */
export interface ExtratoEmPdf {
  ano: number | string;
  mes?: number | string;
  url?: string;
  /** The document in Base64, if it has no URL. */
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
  /**
   * A part may be missing, but one that is present has both base and contribuicao.
   */
  contribuicaoEmpresa?: Partial<
    Record<'pessoaFisica' | 'pessoaJuridica' | 'total', { base: Valor; contribuicao: Valor }>
  >;
}

/** An empty list is not cached: a statement that is published later must appear. */
const LISTA = {
  headers: semAvisos(false),
  // A missing list and an empty one both give a falsy result here.
  temConteudo: ({ listaExtratos }: ListaDeExtratos) => listaExtratos?.length,
};

/** All statements of the doctor except that of the production. */
@Service()
export class ExtratosService {
  private readonly api = inject(ApiService);

  getExtratoCotaCapital(): Resposta<ListaDeExtratos> {
    return this.api.lerDoCache('Profissional/extrato-cotacapital', LISTA);
  }

  obterExtratoIrpf(): Resposta<ListaDeExtratos> {
    return this.api.lerDoCache('Profissional/extrato-irpf', LISTA);
  }

  getExtratoInss(periodo: string): Resposta<ExtratoInss> {
    return this.api.lerDoCache(`Profissional/extrato-inss/${segmentos(periodo)}`, {
      headers: semAvisos(false),
    });
  }

  obterCompetencias(): Resposta<string[]> {
    return this.api.lerDoCache('Profissional/demonstrativo-ise/competencias', {
      temConteudo: ({ length }) => length,
    });
  }

  obterDemonstrativoPDF(competencia: string): Resposta<{ arquivoBase64: string; nome: string }> {
    // The slash is taken out so that the period stays one path segment: '03/2024' asks for
    // 'demonstrativo-ise/032024'. With a string pattern, replace removes the first slash and
    // leaves later ones.
    return this.api.lerDoCache(`Profissional/demonstrativo-ise/${competencia.replace('/', '')}`, {
      temConteudo: ({ arquivoBase64 }) => arquivoBase64,
    });
  }
}
