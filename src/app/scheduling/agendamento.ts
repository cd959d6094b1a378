/** Local time without a time zone: "2026-03-05T14:30:00". Days have the time 00:00:00. */
type Momento = string;

export interface Paciente {
  /** The card number. */
  codigo: string;
  /** "TITULAR" for the holder. */
  tipo: string;
  nomePlano?: string;
  nomeSituacao?: string;
  dataNascimento?: string;
  pessoa: { cpf: string; nome: string };
}

export interface TipoProfissional {
  codTipoProfissional: number;
  desTipoProfissional: string;
}

export interface Especialidade {
  codEspecialidade: number;
  desEspecialidade: string;
  /** The patient's waiting period for this specialty goes on until `dataCarencia`. */
  carencia?: boolean;
  dataCarencia?: string | null;
}

export interface Profissional {
  codProfissional: number;
  desNomeProfissional: string;
  /** The title, such as "Dra." */
  desTratamento?: string | null;
  numConselho: string;
  codSexo?: string;
}

export interface Local {
  codLocal?: number;
  codCliente?: number;
  desCodigoLocalIntegracao?: string;
  desNomeLocal?: string;
  desCnpj?: string;
  desEndereco?: string;
  desBairro?: string;
  desNomeLocalidade?: string;
  desUf?: string;
  desCep?: string;
  numTelefone1?: string;
  numTelefone2?: string;
  numTelefone3?: string;
  /** Only in search results: the distance in km with a decimal comma, and the first free time. */
  desDistancia?: string;
  horAtendimento?: Momento;
}

export interface Agendamento {
  idHorario: number;
  desCodigoHorarioIntegracao?: string;
  horAtendimento: Momento;
  datAtendimento: Momento;
  codStatusHorario: number;
  desStatus: string;
  tipoAtendimento: { codTipoAtendimento: number; desTipoAtendimento: string };
  especialidade?: Especialidade;
  profissional?: Profissional;
  tipoProfissional?: TipoProfissional;
  local?: Local;
  pessoa: { desNomePessoa: string };
  desCarteiraConvenio: string;
  /** Added by the app. */
  iconTipoAtendimento?: string;
  nomeTipoAtendimento?: string;
}

export interface StatusAgendamento {
  /** The value of `codStatusHorario` that it describes. */
  valor: number;
  nome: string;
  icon?: string;
  textColor?: string;
  backgroundColor?: string;
}

/** The end dates of two waiting periods. Past dates don't matter. */
export interface PlanoBeneficiario {
  dataCarenciaConsultaExameBasico?: string | null;
  dataCarenciaTerapiaExamesEspeciais?: string | null;
}

export interface OpcaoSexo {
  codigo: string;
  descricao: string;
}

/** The search as the back end understood it. Each later step sends it back whole. */
export interface Criterios {
  codConvenio?: number;
  codEspecialidade?: number;
  desEspecialidade?: string;
  codFormaAtendimento?: number;
  [campo: string]: unknown;
}

export interface Contrato {
  numeroContrato?: string;
  dataFimElegibilidade?: string;
  indTitularPlano?: string | boolean;
}

export interface ProfissionalEncontrado extends Profissional {
  listaLocais?: Local[] | null;
}

export interface ResultadoBuscaProfissionais extends Contrato {
  listaResultadosPesquisa?: ProfissionalEncontrado[] | null;
  criterioPesquisa?: Criterios;
  listaHorariosSistemaIntegrado?: unknown;
}

export interface HorarioAgenda {
  idHorario: number;
  idProgramacao?: number;
  horAtendimento: Momento;
  codTipoAgendamento?: number;
  codTipoAtendimento?: number;
  numPrecoAtendimento?: number;
  desTipoHorario?: string;
  desCodigoHorarioIntegracao?: string;
  desCodigoIntegracaoInterno?: string;
}

export interface DiaDaAgenda {
  datAtendimento: Momento;
  listaHorarios?: HorarioAgenda[] | null;
}

export interface AgendaProfissional extends Contrato {
  /** Missing if no particular professional is booked. */
  profissional?: Profissional | null;
  local?: Local;
  pessoaMarcacao?: {
    desNomePessoa?: string;
    numDDDCelular?: string;
    numTelefoneCelular?: string;
    desEmail?: string;
  };
  criteriosPesquisa: Criterios;
  desEmailCliente?: string;
  listaDatasComHorarios?: DiaDaAgenda[] | null;
}

export interface ValidacaoAgendamento {
  exigeConfirmacaoLeituraAlertas?: boolean;
  /** HTML text. */
  descricaoAlerta?: string | null;
}

/** A specialty of a provider in the guide, and whether the member may book it. */
export interface ElegibilidadeAOL {
  eligible: boolean;
  codeAol: string | number;
  nameAol: string;
  codeTop: string | number;
}

export interface ClinicalStaff {
  code: string | number;
  name: string;
  codeProfessionalAol: string | number;
  professionalTypeCodeAol: string | number;
  professionalTypeDescriptionAol: string;
  /** "0": in person, "1": by video. */
  attendanceTypeAol?: { codeAol: string }[];
}
