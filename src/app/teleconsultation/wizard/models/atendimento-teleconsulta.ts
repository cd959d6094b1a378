import type { Codigo } from '#core/text/mesmo-codigo';

/** The `situacao` of a consultation that waits in the queue for the doctor on duty. */
export const NA_FILA = '998';
/** The values of `situacao` with which the consultation is still to come. */
export const EM_ABERTO = ['0', '1', '6', '10', '996', NA_FILA, '999', 'A'];

/** A consultation that a member has asked for. */
export interface AtendimentoTeleconsulta {
  /** Online consultations have an `agendamentoId`, those in person a `numeroAgendamentoMv`. */
  agendamentoId?: Codigo;
  numeroAgendamentoMv?: Codigo;
  numeroAtendimentoMv?: Codigo;
  agendaSistemaExternoId?: Codigo;
  situacao?: string;
  situacaoDescricao?: string;
  /** "Imediato", "Presencial" or "NaoPresencial". */
  tipo?: string;
  tipoDescricao?: string;
  numeroGuiaOperadora?: string;
  dataCriacao?: string;
  dataHoraInicio?: string;
  pacienteNome?: string;
  numeroCarteira?: string;
  email?: string;
  telefoneCelular?: string;
  recemNascido?: boolean;
  especialidadeCodigo?: Codigo;
  especialidadeDescricao?: string;
  profissionalNome?: string;
  codigoConselhoProfissional?: string;
  numeroConselhoProfissional?: string;
  ufConselhoProfissional?: string;
  codigoContratadoSolicitante?: Codigo;
  servicoCodigo?: Codigo;
  servicoDescricao?: string;
  tipoAtendimentoCodigo?: Codigo;
  tipoAtendimentoDescricao?: string;
  unidadeCodigo?: Codigo;
  unidadeDescricao?: string;
  unidadeEndereco?: string;
  posicaoFila?: number;
  direcionarAtendimentoExterno?: boolean;
  urlAtendimentoExterno?: string;
  urlSalaAtendimentoPacienteMobile?: string;
  urlSalaOrientacoesPacienteMobile?: string;
}

/** Identifies a consultation in the requests about it. */
export interface ChaveDoAtendimento {
  agendamentoId: Codigo;
  tipoSolicitacao: 'online' | 'presencial';
  carteira?: string;
  nomePaciente?: string;
}

export interface BadgeSituacaoTeleconsulta {
  nome: string;
  /** The codes of `situacao` that have this badge. */
  valor?: string[];
  backgroundColor?: string;
  textColor?: string;
  borderColor?: string;
  icon?: string;
  descricao?: string;
}
