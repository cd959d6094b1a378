export interface HistoricoUtilizacaoProcedimento {
  nomeProcedimento: string;
  prestador?: string;
  dataExecucao?: string;
  codigoProcedimento?: string;
  quantidade?: number;
  tipoRecurso?: string;
}

/** One guide of care that a person has had. */
export interface HistoricoUtilizacaoGuia {
  numeroGuia: string;
  codigoPrestador: string;
  valorGuia: number;
  dataAtendimento: string;
  /** The code of a `TipoAtendimentoHistoricoUtilizacao`. */
  tipoAtendimento?: string | null;
  especialidade?: string | null;
  prestador: string;
  executante?: string | null;
  beneficiario: string;
  numeroCarteira: string;
  datasolicitacao?: string | null;
  dataVencimento?: string | null;
  solicitante?: string;
  procedimentos?: HistoricoUtilizacaoProcedimento[] | null;
}

export interface EspecialidadeHistoricoUtilizacao {
  codigoEspecialidade: string | number;
  nomeEspecialidade: string;
}

export interface TipoAtendimentoHistoricoUtilizacao {
  codigo: number;
  descricao: string;
}

/** A state that the care can be in, such as "Em análise". */
export interface SituacaoHistoricoUtilizacao {
  label: string;
}

export type ProdutoComFiltro = 'saude' | 'odonto' | 'saudeSingular';

/** What a list is filtered by. */
export interface FiltroBase {
  /** "YYYY", or "YYYY-MM" where months can be chosen. */
  periodo?: string | null;
  beneficiarios?: { numeroCarteira: string; nome: string }[];
  situacoes?: SituacaoHistoricoUtilizacao[];
  atendimentos?: TipoAtendimentoHistoricoUtilizacao[];
  especialidade?: EspecialidadeHistoricoUtilizacao | null;
  /** `dataInicio` and `dataFim` are written "YYYY-MM-DD". Empty means no limit. */
  dataInicio?: string;
  dataFim?: string;
  /** What the list is grouped by: one option or none. */
  opcoesFiltro?: { label: string; selecionado: boolean }[];
}

export interface FiltroHistoricoUtilizacaoRequisicao {
  /** `ano` and `mes`: 0 means any. */
  ano: number;
  mes: number;
  codigoEspecialidade: string | number | null;
  beneficiarios: string[];
  tiposAtendimento: number[];
  pagina: number;
}

/** The switches in the configuration of the feature's section. */
export interface ConfiguracaoUtilizacao {
  habilitarFiltroPorMes: boolean;
  habilitarFiltroPorEspecialidade: boolean;
  HabilitarBotaoCompartilhar: boolean;
  ocultarValor: boolean;
  ocultarGuiaProcedimento: boolean;
  ocultarGuiaData: boolean;
  ocultarGuiaQuantidade: boolean;
}
