export type TipoAtendimentoGuiaDezeviz =
  'MedicoFamilia' | 'Medico' | 'Exame' | 'Hospital' | 'Terapia';
export type TipoBeneficiarioGuiaDezeviz = 'Indefinido' | 'Titular' | 'Dependente';
export type StatusAgendamentoGuiaDezeviz = 'Agendado' | 'Realizado' | 'Cancelado';

/** An id is sent back as it was received. */
export type Id = string | number;

export interface Plano {
  id: Id;
  nomePlano: string;
}

export interface Beneficiario {
  clienteId: Id;
  nome: string;
  tipo: TipoBeneficiarioGuiaDezeviz;
}

/** The member, as the older guide's own back end knows them. */
export interface UsuarioGuia {
  clienteId: Id;
  planos: Plano[];
  beneficiarios: Beneficiario[];
}

export interface Especialidade {
  id: number;
  descricao: string;
}

export interface TipoAtendimentoItem {
  id: TipoAtendimentoGuiaDezeviz;
  descricao: string;
  icone: string;
}

export interface LocalAtendimento {
  logradouro?: string | null;
  numero?: string | null;
  complemento?: string | null;
  bairro?: string | null;
  cidade?: string | null;
  uf?: string | null;
  cep?: string | null;
  coordenada?: { latitude: number; longitude: number } | null;
}

export interface Profissional {
  profissionalId: Id;
  nomeProfissional: string;
  tipoAtendimento: TipoAtendimentoGuiaDezeviz;
  especialidades?: Especialidade[] | null;
  qualificacoes?: { descricao: string }[] | null;
  clinica?: string | null;
  /** Cards and maps show only the first place. */
  locaisAtendimento?: LocalAtendimento[] | null;
  telefones?: string[] | null;
  listaTelefones?: { numeroCelular: string }[] | null;
  flags?: { permiteAgendamentoOnline?: boolean };
}

export interface Agendamento {
  agendamentoId: Id;
  status: StatusAgendamentoGuiaDezeviz;
  dataHoraAgendamento: string;
  flags?: { permiteCancelamento?: boolean };
  profissional?: Profissional | null;
}

export interface HorarioDisponivel {
  dataHora: string;
  disponibilidadeId: Id;
}

export interface PreAgendamento {
  dataHoraAgendamento: string;
  profissional: Profissional;
  disponibilidadeId: Id;
}

export interface ParametrosBuscaGuia {
  beneficiario: Beneficiario;
  tipoAtendimento: TipoAtendimentoItem;
  especialidade: Especialidade;
  plano: Plano;
  nome: string;
  coordenada: { latitude: number; longitude: number };
  pagina: number;
}
