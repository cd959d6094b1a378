/** The records of the guide that the Corvina cooperative has for itself. */

export type CodigoCorvina = number | string;

export interface ItemCorvina {
  codigo: CodigoCorvina;
  descricao: string;
}

export interface PaginaCorvina {
  /** The first page is 1. */
  pagina: number;
  quantidadeRegistrosPagina: number;
}

/** `qtdeRegistrosTotais` counts the records of all pages. */
export type ComTotal<T> = T & { qtdeRegistrosTotais?: number };

export interface FiltroBuscaCorvina extends PaginaCorvina {
  rede: string | null;
  cidades: CodigoCorvina[] | null;
  especialidades: CodigoCorvina[] | null;
  tipoRecurso: CodigoCorvina | null;
  servicos: CodigoCorvina[] | null;
  nomePrestador: string | null;
  qualificacoes: CodigoCorvina[] | null;
  plano: string | null;
  termo: string | null;
  urgenciaEmergencia: boolean;
}

export interface FiltroPrestadorCorvina {
  codigoPrestador: CodigoCorvina;
  cpfCnpj: number | null;
  crm: number | null;
  rede: string | null;
  ufCrm: string | null;
}

export interface EnderecoPrestadorCorvina {
  enderecoId: CodigoCorvina;
  enderecoCompleto?: string;
  complemento?: string;
  bairro?: string;
  /** Empty or zero if the position isn't known. */
  latitude?: string;
  longitude?: string;
  emails?: string[];
  fones?: string[];
  sites?: string[];
}

export interface ServicoCorvina {
  descricao?: string | null;
  condicaoAtendimentoTipo?: string | null;
  condicaoAtendimentoCarater?: string | null;
}

export interface PrestadorCorvina {
  codigo: CodigoCorvina;
  nomeFantasia: string;
  razaoSocial?: string;
  /** "F" for a person, not a company. */
  tipoPfPj?: string;
  tipoEstab?: string;
  cnpjCpf?: string;
  siglaConselho?: string;
  /** "0" if the provider has none. */
  crm?: string;
  crmUf?: string;
  especialidades?: ItemCorvina[];
  qualificacoes?: ItemCorvina[];
  servicos?: ServicoCorvina[];
  enderecos?: EnderecoPrestadorCorvina[];
  experienciaMedica?: string[];
  tratarCondicoesMedicas?: string[];
  formacaoProfissional?: string[];
  experienciaProfissional?: string[];
  idiomas?: string[];
  /** Contains line breaks as text: a backslash and a letter. */
  sobreMim?: string;
  publicoEspecifico?: string;
  dataAtualizacaoDados?: string;
  vestraCredenciada?: string;
}

export interface PlanoPrestadorCorvina {
  descricao: string;
  numeroRegistroAns: string;
  abrangencia: string;
  situacaoRegistro: string;
  tipoContrato: string;
}

export interface AlteracaoCorvina {
  operacao: string;
  tabela: string;
  data: string;
  atributos?: { nome: string; valor: string }[];
}

export interface SubstituicaoCorvina {
  codigoExcluido: CodigoCorvina;
  nomeExcluido: string;
  dataExcluido: string;
  codigoSubstituto: CodigoCorvina;
  nomeSubstituto: string;
  dataInicioSubstituto: string;
}

export interface PrestadorIrregularCorvina {
  codigo: CodigoCorvina;
  nome: string;
  /** Only of an excluded provider: the day of the exclusion. */
  dataAtualizacaoDados?: string;
  /** Only of a suspended provider: the first day of the suspension. */
  dataInicial?: string;
  dataFinal?: string;
}

export interface FiltroAgendaCorvina {
  prestadorId: CodigoCorvina;
  especialidadeId: CodigoCorvina;
  localAtendimentoId: number;
}

export interface TipoAtendimentoCorvina {
  /** The first number is the id of the type. */
  tiposAtendimento: number[];
  tipoAtendimentoDescricao: string;
  maximoPorDia: number | null;
}

export interface AgendaCorvina {
  id: number;
  tiposAtendimentos?: TipoAtendimentoCorvina[];
}

export interface FiltroDiasHorariosCorvina {
  agendaId: number;
  numeroDias: number;
  numeroHorarios: number;
  especialidadeCodigo: CodigoCorvina;
  prestadorCodigo: CodigoCorvina;
  tipoAtendimentoId: number;
  maximoPorDia: number | null;
}

export interface DiaLivreCorvina {
  /** The day, with the time 00:00:00. */
  data: string;
  /** "HH:mm:ss" */
  horarios: { horario: string }[];
}

export interface AgendamentoCorvina {
  dataAgendamento: string | null;
  horarioAgendamento: string;
  agendaId: number;
  prestadorCodigo: CodigoCorvina;
  especialidadeCodigo: CodigoCorvina;
  isBeneficiarioLocal: boolean;
  beneficiarioLocalCpf?: string;
  beneficiarioLocalCarteirinha?: string;
  beneficiarioLocalNome?: string;
  beneficiarioLocalDataNascimento?: string;
  tipoAtendimentoId: number;
  isPreNatal: boolean;
  isCortesia: boolean;
  isRetorno: boolean;
  isEncaixe: boolean;
  status: number;
  agendamentoContato: { email?: string; telefones: { telefone?: string; tipoTelefone: number }[] };
}
