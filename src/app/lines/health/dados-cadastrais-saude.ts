export interface EstadoCivilCadastral {
  codigo: number | string;
  descricao: string;
}

export interface CartaoDadosCadastrais {
  associado: string;
  codigo: string;
  numero: string;
  produto: string;
  /** "Bloqueado", in any case, for a blocked one. */
  status: string;
}

export interface TelefoneCadastral {
  tipo: 'Celular' | 'Residencial';
  /** Without "+". */
  ddi?: string | null;
  /** None for a phone of another country. */
  ddd: string | null;
  numero: string;
}

/** What the insurer's health line has on record of one person. */
export interface DadosCadastraisDezeviZaude {
  /** The number of the person's card. */
  associado: string;
  codigo: string;
  /** Leading zeros may be missing; a newborn may have none. */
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
    /** Leading zeros may be missing; "0" for none. */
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
  /** The card, until the registration is updated. */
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
  /** Where the back end has it. */
  conteudo?: string;
  temporario?: boolean;
}

/** A request to change the record. Documents, phones and the postcode are digits only. */
export interface AtualizacaoDadosCadastraisDezeviZaude {
  /** Marks a change that comes from the review of outdated data. */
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
  /** With the area code, like the other number. */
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

/** Something on the member's record, and whether the member has confirmed it lately. */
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
