import { digitos } from '#core/text/digitos';

/**
 * An authorisation of the insurer's health line. In lists the fields that only its own page shows are missing.
 */
export interface AutorizacaoDezeviZaude {
  numero: string;
  status: string;
  subStatus: string;
  /** "EXAME_AMBULATORIAL" */
  tipoAtendimento?: string;
  localAtendimento?: { nomePrestador?: string; local?: string } | null;
  ultimaAtualizacao?: string;
  dataSolicitacao?: string;
  senha?: string | null;
  protocolo?: string;
  segurado: { nome?: string; cpf: string; carteirinha?: string };
  prestadorSolicitante?: {
    nome?: string;
    tipoConselho?: string;
    numeroConselho?: string;
    uf?: string;
  } | null;
  /** Whether the order has complementary authorisations. */
  flagPossuiSequencia?: boolean;
  /** Whether documents are asked for. */
  indEnvioWhats?: boolean;
  /** Whether the documents were sent. */
  indEnvioDoc?: boolean;
  /** Which documents are asked for. */
  observacaoWhatsapp?: string | null;
}

export interface FiltroAutorizacaoDezeviZaude {
  search: string | null;
  page: number;
  pageSize: number;
  orderDirection: 'ASC' | 'DESC';
  orderBy: string;
  periodo: string | null;
  /** The names of the patients. */
  beneficiarios: string[];
  situacoes: string[];
  cpf: string;
}

export interface DetalheAutorizacao {
  status?: string | null;
  substatus?: number | null;
}

export interface ProcedimentoDezeviZaude {
  codigo: string;
  descricao: string;
  quantidade?: number;
  /** "Aprovado", "Negado", "Cancelado" or "Em análise". */
  indSituacao: string;
}

/** In lists only the first four fields are filled. */
export interface AutorizacaoComplementar {
  id: string;
  procedimento: string;
  ultimaAtualizacao: string;
  status: string;
  tipoAtendimento?: string;
  senha?: string | null;
  protocolo?: string;
  emissao?: string | null;
  numeroSequencia?: number;
  segurado?: { nome?: string; carteirinha?: string };
  dataSolicitacao?: string;
  prestadorSolicitante?: { nome?: string } | null;
}

export interface CartaNegativaAutorizacao {
  /** PDF documents. The first one is the letter to the member. */
  relatorioBase64?: string[] | null;
}

export interface AlertaAutorizacao {
  titulo: string;
  mensagem: string;
  exibirAlerta: boolean;
}

export interface EnvioDeDocumentos {
  numeroAutorizacao: string;
  sequencia: number;
  subStatus: string;
  indRecFacial: boolean;
  anexos: { url?: string; tipo: string; nome: string }[];
}

export interface PacienteAutorizacao {
  /** The card's number. */
  codigo: string;
  codigoPlano?: string;
  dataNascimento?: string;
  nomePlano?: string;
  nomeSituacao?: string;
  /** "titular" for the holder, in any case. */
  tipo?: string;
  pessoa: { nome: string; cpf: string; permissionGranted?: boolean };
}

export const AUTORIZACOES_POR_PAGINA = 12;

/** Whether the member must still release the care with a face check, or refuse it. */
export function aguardaLiberacao({
  subStatus,
}: Pick<AutorizacaoDezeviZaude, 'subStatus'>): boolean {
  return ['7', '11', '12', '14'].includes(String(subStatus));
}

/**
 * Whether an authorisation belongs to this card. The back end finds them by CPF, so for a person with two plans
 * it returns those of both.
 */
export function ehDoCartao(
  { segurado }: Pick<AutorizacaoDezeviZaude, 'segurado'>,
  { codigo }: Pick<PacienteAutorizacao, 'codigo'>,
): boolean {
  const carteira = digitos(segurado?.carteirinha);
  return !carteira || carteira === digitos(codigo);
}

/** Asks for the newest orders of one person. */
export function filtroDoPaciente({
  nome,
  cpf,
}: PacienteAutorizacao['pessoa']): FiltroAutorizacaoDezeviZaude {
  return {
    search: '',
    page: 1,
    pageSize: AUTORIZACOES_POR_PAGINA,
    orderDirection: 'DESC',
    orderBy: 'dataAtualizacao',
    periodo: null,
    beneficiarios: [nome],
    situacoes: [],
    cpf,
  };
}
