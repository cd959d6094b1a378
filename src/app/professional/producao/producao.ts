/*
 * Describes the data behind the production pages: the monthly statement with its categories and
 * events, and the services and guides beneath them.
 */
import type { Competencia } from '../shared/competencia';
import type { Valor } from '../shared/reais-pipe';

export interface CategoriaDaProducao {
  categoriaEvento: string;
  total: Valor;
  listaEventos?: {
    codigoEvento: string;
    nome: string;
    valor: Valor;
    /**
     * Details can be opened only with 'S'; a missing value counts as 'N'.
     */
    existeDetalhamento?: 'S' | 'N';
  }[];
}

export interface MesFaturado extends Competencia {
  valor: Valor;
}

export interface ExtratoDaProducao {
  /**
   * Null or missing means that the month has no statement yet, which sends the page back to the
   * month before.
   */
  relatorioSintetico?:
    | (Competencia & {
        total: Valor;
        dataPagamento?: string;
        listaCategorias?: CategoriaDaProducao[];
      })
    | null;
  resumoRelatorioSintetico?: MesFaturado[];
}

export interface ServicoProduzido {
  codigoEvento: string;
  idServico: string;
  nomeServico: string;
  quantidadeServicos: number;
  valor: Valor;
}

export interface GuiaProduzida {
  numeroGuia: string;
  nomeCliente: string;
  dataAtendimento: string;
  valor: Valor;
}

export interface GrupoDeServicos {
  quantidadeServicos: string;
  nomeServicos: string;
  valorTotal: string;
  paciente?: GuiaProduzida[];
}
