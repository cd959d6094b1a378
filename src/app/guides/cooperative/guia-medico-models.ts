/** The records of the cooperatives' provider guide. */

export interface EnderecoCredenciado {
  logradouro?: string;
  numero?: string;
  complemento?: string;
  bairro?: string;
  cidade?: string;
  estado?: string;
  cep?: string;
  /** Such as "(11) 3255-0100". The first is the main phone number. */
  contatos?: string[];
  urgenciaEmergencia?: boolean;
}

export interface Localizacao {
  /** The latitude first, as everywhere in this guide. */
  coordinates: number[];
}

export interface CredenciadoEspecialidade {
  codigoEspecialidade: string;
  urgenciaEmergencia?: boolean;
}

/** One provider at one address. */
export interface Credenciado {
  codigoCredenciado: string;
  codigoEndereco: string;
  nome: string;
  codigo?: string;
  id?: string;
  idCredenciadoEndereco?: string;
  idTenant?: number;
  codigoTenant?: string;
  situacao?: string | null;
  /** A `TipoAreaMedica`; the index holds it as text. */
  tipo?: number | string;
  crm?: string;
  cnpj?: string;
  endereco?: EnderecoCredenciado;
  logradouro?: string;
  bairro?: string;
  cidade?: string;
  estado?: string;
  contatos?: string[];
  localizacao?: Localizacao | null;
  especialidades?: CredenciadoEspecialidade[];
  /** Codes or whole records. */
  qualificacoes?: (string | number | QualificacaoGuiaMedico | null)[] | null;
  procedimentos?: { codigo: string }[];
  facilidades?: { codigo: string }[];
  recursoProprio?: boolean;
  permiteAgendamentoOnline?: boolean;
  aceitaSolicitacaoAgendamento?: boolean;
  urgenciaEmergencia?: boolean;
  idFavorito?: number | string;
  /** Such as "Menos de 2 km", from the place of the search. */
  distancia?: string;
}

export interface EspecialidadeGuiaMedico {
  codigo: string;
  nome: string;
  /** 1 for urgency and emergency care. A specialty that has both kinds is listed twice. */
  urgenciaEmergencia?: number | boolean | null;
  quantidadeCredenciados: number;
  idTenant?: number;
}

export interface QualificacaoGuiaMedico {
  codigo: string;
  nome: string;
  imagem: string;
}

export interface FavoritoGuiaMedico {
  codigoCredenciado: string;
  codigoEndereco: string;
  idFavorito?: number | string;
}

/** An entry of a lookup list, such as a procedure, a facility or a state. */
export interface ItemDoGuia {
  codigo: string;
  nome: string;
}

export interface ItemProblema extends ItemDoGuia {
  /** Shown after a problem of this kind was reported. */
  mensagemPersonalizada?: string | null;
}

export interface RequisicaoProblema {
  cpf: string;
  /** The code of the provider's address, in spite of its name. */
  codigoMunicipio: string;
  codigoPrestador: string;
  codigoProblema: string;
}

export const CredenciadoHelper = {
  /** A coordinate of zero means that the place isn't known. */
  temLocalizacao({ localizacao }: Pick<Credenciado, 'localizacao'>): boolean {
    const coordenadas = localizacao?.coordinates;
    return coordenadas?.length === 2 && coordenadas.every((valor) => !!Number(valor));
  },
};
