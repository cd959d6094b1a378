import { juntar } from '#core/text/juntar';
import type { Codigo } from '#core/text/mesmo-codigo';

export interface EnderecoTeleconsulta {
  logradouro?: string | null;
  numero?: Codigo | null;
  complemento?: string | null;
  bairro?: string | null;
  cidade?: string | null;
  uf?: string | null;
  estado?: string | null;
}

export interface UnidadeTeleconsulta extends EnderecoTeleconsulta {
  codigo?: Codigo;
  descricao?: string;
  codigoPrestador?: Codigo;
  codigoEncaminhamento?: string;
  endereco?: EnderecoTeleconsulta;
}

export interface EspecialidadeTeleconsulta {
  codigo: Codigo;
  descricao: string;
  credenciados?: UnidadeTeleconsulta[];
  codigoEncaminhamento?: string;
  /** The registration number of the doctor whom a referral names. Then the member can't choose a doctor. */
  crm?: string;
}

export interface ServicoTeleconsulta {
  codigo?: Codigo;
  descricao?: string;
  codigoEspecialidade?: Codigo;
}

export interface AtendimentoTipoTeleconsulta {
  codigo?: Codigo;
  descricao?: string;
}

export interface MedicoTeleconsulta {
  codigo?: Codigo;
  nome?: string;
  especialidadeCodigo?: Codigo;
  especialidadeDescricao?: string;
  profissionalId?: Codigo;
  profissionalNumero?: Codigo;
  /** Only in the first record of a list: the reason why there are no doctors. */
  msgErro?: string | null;
}

/** Where a reference doctor of a personal plan attends. */
export interface LocalMedicoReferencia {
  codigoLocal: Codigo;
  nomeLocal: string;
  codigoMedico: Codigo;
  nomeMedico: string;
  codigoEspecialidade: Codigo;
  descricaoEspecialidade: string;
  endereco?: EnderecoTeleconsulta;
}

/** One doctor's agenda on one day. */
export interface DataAgendaTeleconsulta {
  /** "YYYY-MM-DDTHH:mm:ss" */
  dataAgenda?: string | null;
  medicoCodigo?: Codigo;
  agendaSistemaExternoId?: Codigo;
  profissionalId?: Codigo;
  profissionalNumero?: Codigo;
  tipoAtendimento?: Codigo;
  descricaoTipoAtendimento?: string;
  /** Only in the first record of a list: the reason why there is no agenda. */
  msgErro?: string | null;
}

export interface HorarioTeleconsulta {
  /** Begins with "HH:mm". */
  horaAgenda: string;
  codigo?: Codigo;
  agendaSistemaExternoId?: Codigo;
  idLocalAtendimento?: Codigo;
  medicoNome: string;
  medicoCodigo?: Codigo;
  especialidadeDescricao?: string;
  /** "Presencial" for a time in person. */
  presencial?: string;
  profissionalId?: Codigo;
  profissionalNumero?: Codigo;
  codigoConselhoProfissional?: string;
  numeroConselhoProfissional?: string;
  ufConselhoProfissional?: string;
}

export interface FiltroMedicoTeleconsulta {
  /** A name, or a part of it. */
  medico?: string;
  especialidade?: Codigo;
}

interface FiltroAgenda {
  codigoServico?: Codigo;
  codigoTipoAtendimento?: Codigo;
  sexo?: string;
  dataNascimento?: string;
  codigoPrestador?: Codigo;
  codigoEndereco?: Codigo;
}

export interface FiltroAgendaDatasTeleconsulta extends FiltroAgenda, MedicoTeleconsulta {
  ano: number;
  mes: number;
  tipoSolicitacao?: string;
  carteirinha?: string;
  credenciados: UnidadeTeleconsulta[];
  personal?: boolean;
  crm?: string;
}

export interface FiltroAgendaHorariosTeleconsulta
  extends
    FiltroAgenda,
    Pick<
      DataAgendaTeleconsulta,
      'agendaSistemaExternoId' | 'dataAgenda' | 'profissionalId' | 'profissionalNumero'
    > {
  medicos: { codigo?: Codigo; codigoAgenda?: Codigo }[];
  codigoEspecialidade?: Codigo;
}

/** The patient, plan and specialty for which the services and the types of care are requested. */
export interface FiltroServicoTeleconsulta {
  especialidadeCodigo: Codigo;
  tipoSolicitacao?: string;
  sexo?: string;
  dataNascimento?: string;
  especialidadeDescricao: string;
  codigoPlano?: string;
  descricaoPlano?: string;
  nrCarteira?: string;
  codigoEncaminhamento?: string;
  personal?: boolean;
}

/** "Rua Augusta, 10 - Consolação - São Paulo - SP" */
export function enderecoDaUnidade({
  logradouro,
  numero,
  bairro,
  cidade,
  uf,
}: EnderecoTeleconsulta): string {
  return juntar(' - ', [logradouro, numero].filter(Boolean).join(', '), bairro, cidade, uf);
}
