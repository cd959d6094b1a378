export interface SinistroKovat {
  protocolo: string;
  ultimaAtualizacao: string;
  dataInicio: string;
  /** The `valor` of a situation. */
  status: string;
  /** The number by which the claim's payments are loaded. */
  processo?: string;
  /** The number by which later requests name the claim. */
  numeroJoker?: string;
  dias?: number;
  prestador?: { numeroConselho?: string };
  uf?: string;
  cid?: string;
  descricao?: string;
  dataComunicado?: string;
  apolice?: ApoliceVigenteKovat & { cobertura?: { descricao?: string } };
  cartaPendencia?: string;
  analiseTecnica?: string;
  dadosLiberacao?: { pagas: number; agendadas: number };
  flagProrrogacao?: boolean;
  flagReanalise?: boolean;
  flagJuntaMedica?: boolean;
  anexos?: { tipo?: string; nome: string; url: string }[];
}

export interface SituacaoSinistroKovat {
  valor: string;
  nome: string;
  icone?: string;
  corLetra?: string;
  corBorda?: string;
  corFundo?: string;
  descricao?: string;
  subtitulo?: string;
  /** Whether the member may ask the ombudsman for a re-analysis. */
  reanalise?: boolean;
}

export interface TipoAnexoSinistroKovat {
  tipoAnexo: string;
  nome: string;
  descricao?: string;
  obrigatorio?: boolean;
}

export interface AnexoSinistroKovat {
  nome: string;
  tipo: string;
  conteudo?: string;
  temporario?: boolean;
}

export interface TipoPagamentoSinistroKovat {
  tipo: 1 | 2;
  nome: string;
}

export interface ApoliceVigenteKovat {
  produto?: { nome?: string | null } | null;
  certificado: string;
}

export interface PagamentosSinistroKovat {
  status: string;
  valorTotal?: number;
  diariasRestante?: number;
  pagamentos?: { status: string; data: string; valor: number }[];
}

export interface PepSinistroKovat {
  pep: boolean;
  nome?: string;
  cpf?: string;
  grauRelacionamento?: string;
  anexos?: AnexoSinistroKovat[];
}

export interface ProtocoloComunicadoKovat {
  certificado: string;
  protocolo: string;
}
