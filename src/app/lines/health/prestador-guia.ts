/** A specialty or a procedure by which providers are searched. */
export interface EspecialidadeProcedimento {
  /** Several, joined by ",", for "Todos". */
  codigo: string;
  name: string;
  tipo: 'Especialidade' | 'Procedimento';
  sinonimos?: string[] | null;
}

/** "1" is urgency and emergency, "2" are clinics. */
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

/** A plan that anybody may browse. */
export interface PlanoGuia {
  planoNome: string;
  planoCodigo: string;
  /** The network's code. */
  planoRede?: string | number;
  numeroCarteirinha?: string;
  /** The number, as on the card, and the card's state. */
  cartao?: string;
  status?: string;
  /** The member's contract; plans that anybody may browse have none. */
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
  /** Digits, the area code first. */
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
  /** The key of favourites and of bookings. */
  codigoBusca: string;
  codigoPrestador: string;
  nomePrestador: string;
  /** The care type. */
  tipo?: string;
  tipoPrestador?: string;
  /** In km from where the search starts. */
  distancia?: number | null;
  favorito?: boolean;
  endereco: EnderecoPrestador;
  contato?: ContatoPrestador[] | { fixo?: string; celular?: ContatoPrestador } | null;
  detalhes?: {
    razaoSocialOuNome?: string;
    documentoPrestador?: string;
    /** The cooperative that serves the provider. */
    vestraCredenciada?: string;
    especialidades?: string[];
    qualificacoes?: Qualificacao[];
  } | null;
  /** The professional who can be booked there. */
  clinicalStaff?: {
    code: string;
    name?: string;
    integratedAol: boolean;
    specialties: EspecialidadeAgendavel[];
  } | null;
  providerIntegratedAol?: boolean;
  /** The place's code in the booking system. */
  localCodeAol?: string;
  /** Added by the result list: the specialty codes that were searched, joined by ",". */
  especialidadeFormatada?: string;
}
