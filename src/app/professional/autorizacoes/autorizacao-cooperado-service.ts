/*
 * Reads a page of authorisations for a filter and search text, and the procedures of a single one.
 * Both calls share one base path; the list is sent as a query with a body of criteria, the
 * procedures go through the cache under the authorisation's `guia`.
 */
import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { MUDA_SOZINHO } from '#core/http/cache-service';
import type { FiltroAutorizacoes } from '#core/member/autorizacoes-filtro-store-service';
import { lerDia } from '#core/text/dia';

export interface AutorizacaoDoCooperado {
  guia: string;
  status: string | number;
  tipoAtendimento: string;
  paciente: string;
  senha?: string;
  dataValidade?: string;
  nomePlano?: string;
  protocolo?: string;
  carteira?: string;
  prestador?: string;
  dataSolicitacao?: string;
  dataVencimento?: string;
  solicitante?: string;
}

export interface ProcedimentoDoCooperado {
  codigoServico: string;
  nomeProcedimento: string;
  qtdAutorizado: number;
  qtdExecutado: number;
  saldo?: string;
}

/**
 * Base of both requests; the procedures hang below it.
 */
const CAMINHO = 'Produto/vestra/autorizacoes/cooperado';

/** The authorisations of a doctor's patients. */
@Service()
export class AutorizacaoCooperadoService {
  private readonly api = inject(ApiService);

  obterAutorizacoes(
    { dataInicio, dataFim, situacoes }: FiltroAutorizacoes,
    busca: string,
    pagina: number,
  ): Resposta<AutorizacaoDoCooperado[]> {
    // A period counts only when both ends are filled: each date checks the other, so a start
    // without an end is sent as null. Without chosen situations the list is empty rather than
    // missing.
    return this.api.consultar(
      CAMINHO,
      {
        busca,
        beneficiarios: [],
        periodo: 0,
        dataInicio: dataFim ? lerDia(dataInicio) : null,
        dataFim: dataInicio ? lerDia(dataFim) : null,
        situacao: situacoes?.map(({ model }) => model.valor) ?? [],
        pagina,
      },
      { headers: semAvisos(false) },
    );
  }

  obterProcedimentosPorAutorizacoes(guia: string): Resposta<ProcedimentoDoCooperado[]> {
    // `guia` becomes part of the path, hence the call to `segmentos`.
    return this.api.lerDoCache(`${CAMINHO}/procedimento/${segmentos(guia)}`, {
      grupo: MUDA_SOZINHO,
    });
  }
}
