import type { Codigo } from '#core/text/mesmo-codigo';

/** The two lists of a history. */
export type Segmento = 'reembolso' | 'previa';

/** A kind of document. Each product line has its code in another field. */
export interface TipoAnexo {
  nome: string;
  obrigatorio?: boolean;
  /** HTML. */
  descricao?: string;
  tipo?: string;
  tipoAnexo?: string;
  tipoLink?: string;
  codigo?: string;
  /** If it is missing, the kind is 0, a receipt. */
  categoriaAnexo?: number;
  /** How many files may be sent. */
  quantidade?: number;
}

export interface TipoProcedimento {
  codigo: Codigo;
  nome: string;
  anexos?: TipoAnexo[];
  indTipoReembolso?: string;
  exigeCid?: boolean;
  exigeEspecialidade?: boolean;
  exigeEquipeMedica?: boolean;
  exigeTipoAtendimento?: boolean;
  permiteMultiSessoes?: boolean;
  limiteMultiSessoes?: number | null;
  valorMaximoProcedimento?: number | null;
  /** Whether the member must accept the procedure's terms first. */
  termoAceite?: boolean;
  linkDocumentosNecessarios?: string | null;
}

export interface Especialidade {
  codigo: Codigo;
  codigoCbo?: Codigo;
  descricao: string;
  permiteMultiSessoes?: boolean;
}

export interface Cid {
  codigo: string;
  /** Some answers have the description in `nome`. */
  descricao?: string;
  nome?: string;
}

export interface Conselho {
  /** "CRM" */
  codigo: string;
  descricao?: string;
}

export interface TipoPagamento {
  codigo: Codigo;
  nome: string;
  /** Cooperatives may send the name here, and not in `nome`. */
  descricao?: string;
  exigeDadosBancarios: boolean;
  tipoContaBancaria?: number | null;
}

export interface EnderecoPrestador {
  cep?: string;
  tipoLogradouro?: string | null;
  logradouro?: string | null;
  complemento?: string | null;
  bairro?: string | null;
  municipio?: string | null;
  codigoIbgeMunicipio?: Codigo | null;
  uf?: string | null;
}

export interface SituacaoReembolso {
  valor?: Codigo;
  nome: string;
  icone?: string;
  corLetra?: string;
  corBorda?: string;
  corFundo?: string;
  aprovado?: boolean;
  /** Whether the member may ask the ombudsman to look at the request again. */
  reanalise?: boolean;
  cancelar?: boolean;
}

export interface PacienteReembolso {
  /** The number of the member card. */
  codigo: string;
  pessoa: { nome: string; cpf?: string };
  tipo?: string | null;
  nomePlano?: string | null;
  nomeSituacao?: string | null;
  dataNascimento?: string | null;
  codFamilia?: Codigo | null;
}

export interface SeguradoContrato {
  /** "true" when a preview needs a budget. */
  orcamentoPreviaObrigatorio?: string;
}

/** What health reimbursements and their previews have in common. */
export interface Solicitacao {
  numero: Codigo;
  protocolo?: { ans: string; topSaude?: string };
  dataCriacao: string;
  segurado: PacienteReembolso;
  codigoTratamento: Codigo;
  nomeTratamento?: string;
  codigoSituacao: Codigo;
  nomeSituacao?: string;
  procedimentos?: {
    procedimento?: {
      codigoEspecialidade?: Codigo;
      valorInformado?: Codigo;
      valorCalculado?: Codigo;
    }[];
  };
  imagemReembolso?: { anexo?: { link: string; tipoAnexo?: string; nomeAnexo?: string }[] };
}

/** A record may come without its person: add empty fields, so that it can still be shown. */
export function comSegurado<T extends Solicitacao>(solicitacao: T): T {
  const segurado = solicitacao.segurado as Partial<PacienteReembolso> | null | undefined;
  const pessoa = { nome: '', ...segurado?.pessoa };
  return { ...solicitacao, segurado: { codigo: '', ...segurado, pessoa } };
}

export interface Reembolso extends Solicitacao {
  codigoFormaPagamento?: Codigo;
  valorTotalInformado?: Codigo;
  valorTotalReembolsado?: Codigo;
  valorCop?: Codigo;
  dataPrevistaPagamento?: string | null;
  numNotaFiscal?: string | null;
  dtComprovante?: string | null;
  codAutenticacao?: string | null;
  /** A PDF in Base64; "" or "-" when there is none. */
  cartaNegativa?: string | null;
  /** 1 when another request may start from this one. */
  criarNovo?: Codigo;
  analiseExecutante?: {
    prestador?: {
      nome: string;
      inscricaoFiscal: string;
      siglaConselho: string;
      numeroCrm: string;
      cep?: string;
    };
  };
  favorecido?: {
    pessoa?: { nome: string; cpf: string };
    /** "0" stands for a number that is missing. */
    dadosPagamento?: {
      contaBancaria?: {
        banco: string;
        nomeBanco: string;
        agencia: string;
        digitoAgencia?: string;
        conta: string;
        digitoConta?: string;
      };
    };
  };
}

export interface PreviaReembolso extends Solicitacao {
  observacaoPrevia?: string | null;
  valReembolsado?: Codigo;
}

export interface CalculoPreviaReembolso {
  valorCalculado?: Codigo;
  valorCoparticipacao?: Codigo;
  segurado?: Pick<PacienteReembolso, 'pessoa' | 'nomePlano'>;
  dataPedido: string;
  dataCriacao: string;
  msgErro?: string | null;
}

export interface FiltroHistoricoReembolso {
  segment: Segmento;
  search: string;
  page: number;
  pageSize: number;
  orderDirection: 'DESC';
  orderBy: 'dataCriacao';
  /** A year. */
  periodo: string | null;
  /** Card numbers. */
  beneficiarios: string[];
  situacoes: Codigo[];
  tiposAtendimento: string[];
}

/** The earlier request or preview that a new request starts from. */
export interface Origem {
  reembolso?: Codigo;
  previa?: Codigo;
}

/** A file that was uploaded before, as the request names it. */
export interface DocumentoEnviado {
  nome: string;
  /** The kind of document. */
  codigo?: string;
  url?: string;
  isBase64: false;
  temporario?: boolean;
}

export interface SolicitacaoAceita {
  protocolo?: { ans: string };
}

/** Who took part in a surgery. */
export interface MembroDaEquipe {
  /** The code of the person's role, such as surgeon. */
  codigo: Codigo;
  /** What this person was paid, as the member has typed it. */
  valor: string;
}
