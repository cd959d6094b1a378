/** A home or liability policy, as lists show it. */
export interface ApoliceResumo {
  produto: string;
  numero: string;
  status?: string;
  /** "RESID" for a home. */
  codigoProduto?: string;
  inicioVigencia?: string;
  finalVigencia?: string;
}

export interface EnderecoSegurado {
  cep?: string;
  tipoLogradouro?: string;
  logradouro?: string;
  numero?: string;
  complemento?: string;
  bairro?: string;
  estado?: string;
  cidade?: string;
}

export interface CoberturaDaApolice {
  nome: string;
  valorImportanciaSegurada?: number | string | null;
  /** "Valor fixo", or another type that `descricaoFranquia` explains. */
  tipoFranquia?: string | null;
  valorFranquia?: number | string | null;
  descricaoFranquia?: string | null;
}

export interface Apolice {
  numero: string;
  inicioVigencia?: string;
  fimVigencia?: string;
  importanciaSegurada?: number | string | null;
  proposta?: {
    nomeSegurado?: string;
    /** The CPF. */
    numeroDocumento?: string;
    endereco?: EnderecoSegurado | null;
  };
  listaObjetoSegurado?: {
    objetoSegurado?: { endereco?: EnderecoSegurado | null; coberturas?: CoberturaDaApolice[] }[];
  } | null;
}

export interface AssistenciaResidencial {
  nomeArea: string;
  descricao: string;
  telefone: string;
  assistencias?: { nome: string; coberturas?: string[] }[];
  linkCondicoes?: string | null;
}
