/** The patient for whom a programme's link is requested. */
export interface PacienteAtendimentoRemoto {
  /** The card number. */
  codigo: string;
  codFamilia?: string;
  codigoPlano?: string | null;
  nomePlano?: string | null;
  nomeSituacao?: string | null;
  dataNascimento?: string | null;
  pessoa: { nome: string; cpf?: string };
  /** "titular" for the holder, in upper or lower case. */
  tipo?: string | null;
}

/** A programme of remote care. */
export interface AtendimentoRemoto {
  /** Part of the names that analytics gets. */
  codigo: string;
  titulo?: string;
  descricao?: string;
  icone?: string;
  destaque?: boolean;
  /** A `ProgramaAtendimento`. */
  programa: number;
  /** A `TipoLink`. It tells whether `url` is a web URL or a route of the app, as JSON text. */
  tipo: number;
  /** Empty if the URL has to be requested for each patient. */
  url?: string | null;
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
  /** In the answer for all documents at once, this is the file's URL. */
  key: string;
}

/** A consultation with the emergency care. */
export interface AtendimentoFichaClinica {
  date: string;
  specialty: string;
  doctorName: string;
  files?: DocumentoFichaClinica[] | null;
}
