export interface EstadoCivilCadastral {
  codigo: number | string;
  descricao: string;
}

export interface CartaoDadosCadastrais {
  associado: string;
  codigo: string;
  numero: string;
  produto: string;
  /** "Bloqueado" if the document is blocked, in upper or lower case. */
  status: string;
}

export interface TelefoneCadastral {
  tipo: 'Celular' | 'Residencial';
  /** Without "+". */
  ddi?: string | null;
  /** Null for a foreign phone. */
  ddd: string | null;
  numero: string;
}

/** The registration data of one person on the insurer's health line. */
export interface DadosCadastraisDezeviZaude {
  /** The number of the person's card. */
  associado: string;
  codigo: string;
  /** Leading zeros may be missing. A newborn may have no CPF. */
  cpf?: string | null;
  nome: string;
  dataNascimento: string;
  sexo: string;
  /** "T" for the holder, "D" for a dependant, in any case. */
  tipo: string;
  grupoFamiliar: string;
  estadoCivil?: EstadoCivilCadastral | null;
  nomeMae?: string | null;
  cartaoNacionalSaude?: string | null;
  email?: { codigo: string; email: string } | null;
  telefones?: TelefoneCadastral[] | null;
  endereco?: {
    /** Leading zeros may be missing. "0" means that there is none. */
    cep?: string | number | null;
    logradouro?: string;
    numero?: string | null;
    complemento?: string | null;
    bairro?: { codigo: string; nome: string } | null;
    cidade?: { codigo: string; nome: string } | null;
    uf?: { sigla: string } | null;
  } | null;
  produtos?: { saude?: { cartoes?: CartaoDadosCadastrais[] | null } | null } | null;
}

export interface PessoaDadosCadastrais {
  associado: string;
  nome: string;
  cpf: string;
  dataNascimento: string;
  tipo: string;
  atualizado: boolean;
  /** Whether the card is blocked until the registration data are updated. */
  bloqueado: boolean;
}

export interface FamiliaDadosCadastrais extends PessoaDadosCadastrais {
  dependentes?: PessoaDadosCadastrais[] | null;
}

export interface BloqueioAtualizacaoDadosCadastrais {
  bloqueado: boolean;
  atualizado: boolean;
}

export interface DocumentoCadastral {
  nome: string;
  /** The URL under which the back end keeps the file. */
  conteudo?: string;
  temporario?: boolean;
}

/** A request to change the registration data. Documents, phones and the postcode contain only digits. */
export interface AtualizacaoDadosCadastraisDezeviZaude {
  /** Set if the change comes from the page that reviews outdated data. */
  enriquecimento?: 'true';
  associado: string;
  codigo: string;
  cpf: string;
  nome: string;
  dataNascimento: string;
  sexo: string;
  tipo: string;
  grupoFamiliar: string;
  codigoCartao?: string;
  numeroCartao?: string;
  produtoCartao?: string;
  statusCartao?: string;
  codigoEstadoCivil?: number | string;
  descricaoEstadoCivil?: string;
  nomeMae?: string | null;
  cns?: string | null;
  ddiCelular?: string;
  /** With the area code, like `numeroResidencial`. */
  numeroCelular?: string;
  ddiResidencial?: string;
  numeroResidencial?: string;
  codigoEmail?: string | null;
  email?: string | null;
  documentos: DocumentoCadastral[];
  cep?: string;
  estado?: string;
  codigoCidade?: string | null;
  cidade?: string;
  codigoBairro?: string | null;
  bairro?: string;
  logradouro?: string;
  numero?: string | null;
  complemento?: string | null;
}

export type TipoDeDado = 'name' | 'birthdate' | 'cpf' | 'motherName' | 'phone' | 'email';

/** A phone, an e-mail address or the like, and whether the member has confirmed it recently. */
export interface DadoEnriquecimento {
  data: { type: TipoDeDado; value: string; confirmed?: boolean };
}

export interface ConfirmacaoEnriquecimento {
  cpf: string;
  protocol: string;
  data: DadoEnriquecimento['data'][];
  /** The number of the member's first health card. */
  code: string;
}
