import type { InformacaoDispositivo } from '#core/session/informacao-dispositivo';
import type { ItemDeTexto } from '#core/text/texto-do-item';

/** The phones that a code was sent to instead, each as "+55", area code and number. */
export interface CodigoEnviado {
  /** False: the face can't be checked for this order now. */
  fullfaceAvailable?: boolean;
  phoneList?: string[] | null;
}

export interface StatusBiometria extends CodigoEnviado {
  /** The back end knows the member's face. */
  status?: boolean;
}

export interface PermissaoBiometria extends CodigoEnviado {
  /** False for a day after the member has deleted the face. */
  podeRealizarCadastroBiometrico?: boolean;
  /** False: the member's contract asks for no face check. */
  restringirPorContrato?: boolean;
}

export interface TermoBiometria {
  /** Title, description and the link's text are HTML. */
  titulo?: string;
  descricao?: string;
  textoLink?: string;
  /** URL of the whole term, outside the app. */
  link?: string;
}

export interface InstrucoesBiometria {
  titulo?: string;
  /** Texts in HTML. */
  instrucoes?: ItemDeTexto[];
}

/** The back end expects these fields in this order. */
export interface CapturaFacial {
  /** Six JPEGs in Base64. */
  imagens: string[];
  evento: InformacaoDispositivo;
}

export interface ResultadoCaptura {
  id?: unknown;
  keys?: unknown;
  similarity?: unknown;
  /** "PARTNER_ERROR": the external service that compares faces didn't answer. */
  status?: string;
  phoneList?: string[] | null;
}

export interface ExclusaoBiometria {
  senha: string;
  evento: InformacaoDispositivo;
}
