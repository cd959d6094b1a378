/** A specialty or a procedure that members search providers by. */
export interface EspecialidadeProcedimento {
  /** For "Todos" several codes, joined by ",". */
  codigo: string;
  name: string;
  tipo: 'Especialidade' | 'Procedimento';
  sinonimos?: string[] | null;
}

/** "1" is urgent and emergency care, "2" are clinics. */
export interface TipoAtendimento {
  code?: string | null;
  name: string;
}

export interface TipoEstabelecimento {
  codigo: string;
  nome: string;
}

export interface Qualificacao {
  codigo: string;
  nome: string;
}

/** A plan whose network can be searched, the member's own or any other. */
export interface PlanoGuia {
  planoNome: string;
  planoCodigo: string;
  /** The network's code. */
  planoRede?: string | number;
  numeroCarteirinha?: string;
  /** The number as printed on the card, and the card's status. */
  cartao?: string;
  status?: string;
  /** The member's contract. Missing for plans that the member doesn't have. */
  numContrato?: string;
}

export interface PlanoAtendido {
  codRegistroAns?: string | null;
  nmplano: string;
}

export interface EnderecoPrestador {
  logradouro?: string | null;
  numero?: string | null;
  complemento?: string | null;
  bairro?: string | null;
  cidade?: string | null;
  estadoSigla?: string | null;
  cep?: string | null;
  latitude?: number | string | null;
  longitude?: number | string | null;
}

export interface ContatoPrestador {
  /** Only digits, with the area code first. */
  value: string;
  whatsapp?: boolean;
}

/** A specialty in which a professional can be booked online. */
export interface EspecialidadeAgendavel {
  code: string;
  name: string;
  codeAol: string;
  eligible: boolean;
}

/** One provider at one address. */
export interface PrestadorGuia {
  /** Favourites and bookings name the provider by this code. */
  codigoBusca: string;
  codigoPrestador: string;
  nomePrestador: string;
  /** The type of care. */
  tipo?: string;
  tipoPrestador?: string;
  /** In km from the place where the search starts. */
  distancia?: number | null;
  favorito?: boolean;
  endereco: EnderecoPrestador;
  contato?: ContatoPrestador[] | { fixo?: string; celular?: ContatoPrestador } | null;
  detalhes?: {
    razaoSocialOuNome?: string;
    documentoPrestador?: string;
    /** The cooperative to which the provider belongs. */
    vestraCredenciada?: string;
    especialidades?: string[];
    qualificacoes?: Qualificacao[];
  } | null;
  /** The professional who can be booked at this provider. */
  clinicalStaff?: {
    code: string;
    name?: string;
    integratedAol: boolean;
    specialties: EspecialidadeAgendavel[];
  } | null;
  providerIntegratedAol?: boolean;
  /** The place's code in the booking system. */
  localCodeAol?: string;
  /** Added by the list of results: the codes of the searched specialties, joined by ",". */
  especialidadeFormatada?: string;
}
