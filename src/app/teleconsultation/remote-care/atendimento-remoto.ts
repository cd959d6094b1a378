/** For whom a programme's link is asked. */
export interface PacienteAtendimentoRemoto {
  /** The card number. */
  codigo: string;
  codFamilia?: string;
  codigoPlano?: string | null;
  nomePlano?: string | null;
  nomeSituacao?: string | null;
  dataNascimento?: string | null;
  pessoa: { nome: string; cpf?: string };
  /** "titular" for the holder, in any case. */
  tipo?: string | null;
}

/** A programme of care at a distance. */
export interface AtendimentoRemoto {
  /** Part of the names that analytics gets. */
  codigo: string;
  titulo?: string;
  descricao?: string;
  icone?: string;
  destaque?: boolean;
  /** A `ProgramaAtendimento`. */
  programa: number;
  /** A `TipoLink`: `url` is a web address, or a route as JSON text. */
  tipo: number;
  /** Empty where the address has to be asked for a patient. */
  url?: string | null;
  /** "true" keeps the page inside the app. */
  urlChat?: string | null;
  pacientes?: PacienteAtendimentoRemoto[] | null;
}

export interface CategoriaAtendimentoRemoto {
  titulo?: string | null;
  destaque?: boolean;
  atendimentos: AtendimentoRemoto[];
}

export interface DocumentoFichaClinica {
  type?: string;
  /** In the answer for all documents at once, the address of the file. */
  key: string;
}

/** A consultation with the emergency care. */
export interface AtendimentoFichaClinica {
  date: string;
  specialty: string;
  doctorName: string;
  files?: DocumentoFichaClinica[] | null;
}
