/*
 * Describes the data of a booking request, from the patient and the doctor to the accepted term
 * and the questionnaire, and the replies to it. novaSolicitacao puts the fixed fields around those
 * of its caller, and aceiteDoTermo builds the value for `termo`. The two reply types share
 * OfertaDeReagendamento, so a reply to a request and a reply to a move can both carry an offer to
 * move a booking.
 */
import type { Codigo } from '#core/text/mesmo-codigo';

/**
 * Imediata is 0 and therefore falsy, so test a `tipo` against undefined and not for truthiness.
 */
export const TipoAtendimentoTeleconsulta = {
  Imediata: 0,
  Agendada: 1,
  NaoPresencial: 2,
  Presencial: 3,
} as const;

/** What every request and confirmation begins with. */
export const BASE_TELECONSULTA = { modulo: 'TeleconsultaAgendada', nomeAplicacao: 'AppCliente' };

export interface PacienteTeleconsulta {
  cns?: string;
  cpf?: string;
  dataNascimento?: string;
  email?: string;
  nome?: string;
  sexo?: string;
  numeroCarteira?: string;
  telefoneCelular?: string;
  recemNascido?: boolean;
}

/**
 * The service and the time also have fields on the request itself, partly under other names, such
 * as `codigoServico` for `servicoCodigo`. Filling one does not fill the other.
 */
export interface ProfissionalTeleconsulta {
  especialidadeCodigo?: Codigo;
  especialidadeDescricao?: string;
  nome?: string;
  codigoConselhoProfissional?: string;
  numeroConselhoProfissional?: string;
  ufConselhoProfissional?: string;
  servicoCodigo?: Codigo;
  servicoDescricao?: string;
  profissionalId?: Codigo;
  profissionalNumero?: Codigo;
  idHorario?: Codigo;
  codigoContratadoSolicitante?: Codigo;
}

/**
 * Consent is typed as the literal true, so a refusal can't be expressed here; a request without
 * consent has no `termo`.
 */
export interface TermoTeleconsulta {
  termoAceito: true;
  termoId?: Codigo;
  termoTipoPessoa: 'Paciente';
}

export interface RespostaQuestionarioTeleconsulta {
  pergunta: string;
  resposta: string;
}

export interface SolicitacaoTeleconsulta {
  modulo?: string;
  nomeAplicacao?: string;
  origem?: number;
  origemDescricao?: string;
  /** A `TipoAtendimentoTeleconsulta` or, if an existing booking is being moved, the name of its type. */
  tipo?: number | string;
  tipoSolicitacao?: string;
  tipoAgendamento?: string;
  paciente?: PacienteTeleconsulta;
  profissional?: ProfissionalTeleconsulta;
  dataHoraInicio?: string | null;
  dataHoraTermino?: string | null;
  termo?: TermoTeleconsulta;
  idHorario?: Codigo;
  idLocalAtendimento?: Codigo;
  tipoAtendimentoCodigo?: Codigo;
  tipoAtendimentoDescricao?: string;
  unidadeCodigo?: Codigo;
  unidadeDescricao?: string;
  unidadeEndereco?: string;
  codigoServico?: Codigo;
  descricaoServico?: string;
  codigoEncaminhamento?: string;
  agendaSistemaExternoId?: Codigo;
  agendamentoId?: Codigo;
  numeroGuiaOperadora?: string;
  questionario?: RespostaQuestionarioTeleconsulta[];
  observacoes?: string;
  data?: string;
  dataCriacao?: string;
}

export interface ReagendamentoTeleconsulta extends SolicitacaoTeleconsulta {
  /** The time that is given up, and the new one. */
  agendaSistemaExternoIdOrigem?: Codigo;
  agendaSistemaExternoIdDestino?: Codigo;
}

/** The member has a booking already: "S" offers to move it, "N" refuses to. */
export interface OfertaDeReagendamento {
  reagendamentoAutomatico?: string | null;
  mensagemAgendamentoAutomatico?: string | Record<string, string> | null;
  agendamentoId?: Codigo;
  numeroGuiaOperadora?: string;
}

export interface RespostaSolicitacao extends OfertaDeReagendamento {
  agendaSistemaExternoIdOrigem?: Codigo;
  /** True if a partner gives the consultation, on the partner's own website. */
  direcionarAtendimentoExterno?: boolean;
  urlAtendimentoExterno?: string;
}

export interface RespostaReagendamento extends OfertaDeReagendamento {
  reagendado?: boolean;
  agendaSistemaExternoId?: Codigo;
  mensagemErro?: string | null;
}

/**
 * The order of the spreads decides who wins. A caller may replace `modulo`, even with an explicit
 * undefined, but never the origin: { modulo: 'X', origem: 2 } gives modulo 'X' and origem 1.
 */
export function novaSolicitacao(campos: SolicitacaoTeleconsulta): SolicitacaoTeleconsulta {
  return { ...BASE_TELECONSULTA, ...campos, origem: 1, origemDescricao: 'Beneficiario' };
}

export function aceiteDoTermo(termoId: Codigo | undefined): TermoTeleconsulta {
  return { termoAceito: true, termoId, termoTipoPessoa: 'Paciente' };
}
