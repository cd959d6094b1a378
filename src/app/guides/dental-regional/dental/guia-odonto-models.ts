/** The records of the dental provider guide. */

export type CodigoOdonto = string | number;

export interface ItemGuiaOdonto {
  codigo: CodigoOdonto;
  nome: string;
}

export interface AreaAtuacaoOdonto extends ItemGuiaOdonto {
  /** What lay people call it. */
  sinonimos?: string[] | null;
}

export interface ProdutoBeneficiarioOdonto {
  codigoGrupoProduto: CodigoOdonto;
  codigoProdutoANS: CodigoOdonto;
  nomeProdutoANS: string;
  registroANS: string;
  /** The card with which the app asked for this record. The app adds it. */
  numCartao?: string;
}

export interface PlanoGuiaOdonto {
  codigo: CodigoOdonto;
  registroANS: string;
  nomeProdutoANS: string;
  codigoProdutoANS: CodigoOdonto;
  situacao?: string;
  classificacao?: string;
  nomeComercial?: string;
}

export interface TelefoneOdonto {
  ddd?: string;
  numero?: string;
}

export interface EnderecoOdonto {
  /** The back end sends it with "CEP" and the postcode at the end. */
  logradouro: string;
  bairro?: string;
  cidade?: string;
  uf?: string;
  cep?: string;
  latitude?: string | null;
  longitude?: string | null;
  /** In km, from the place that was searched. */
  distancia?: string;
}

export interface LocalAtendimentoOdonto {
  endereco?: EnderecoOdonto;
  telefone?: TelefoneOdonto[] | null;
  areasAtuacao?:
    { descricaoAreaAtuacao: string; codigoQualificacao?: CodigoOdonto | null }[] | null;
}

export interface PrestadorGuiaOdonto {
  nome: string;
  razaoSocial?: string;
  /** Only digits. It identifies the provider. */
  cpfCnpj: string;
  cro?: string;
  ufCro?: string;
  tipoEstabelecimento?: string;
  rede?: CodigoOdonto;
  /** The pages show only the first place. */
  locaisAtendimento?: LocalAtendimentoOdonto[] | null;
}

/** The criteria about the provider. Those that the member left out are empty texts. */
export interface CriteriosDoPrestador {
  nomePrestador: string;
  cnpj: string;
  codigoTipoEstabelecimento: CodigoOdonto;
  cro: string;
  ufCro: CodigoOdonto;
  codigoQualificacao: CodigoOdonto;
}

export interface FiltroGuiaOdonto extends CriteriosDoPrestador {
  latitude?: number | null;
  longitude?: number | null;
  codigoPlano: CodigoOdonto;
  /** "0" for all areas. */
  codigoAreaAtuacao: CodigoOdonto;
  page: number;
  pageSize: number;
  resultadoTitulo?: string;
  /** The area's name, in lower case. */
  especialidade: string;
  endereco: string;
  tipoBusca?: 'atendimento' | 'prestador';
  nomePlano?: string;
  plano?: PlanoGuiaOdonto;
  tiposEstabelecimento?: CodigoOdonto | null;
}

export interface MotivoDeReport {
  id: number;
  issue: string;
  segment: { id: number };
}

export interface ReportDePrestador {
  issues: { id: number; issue: string }[];
  segment: { id: number; segment: string };
  channel: string;
  beneficiary: { document: string; planName?: string; planNumber?: string; cardNumber?: string };
  provider: {
    document: string;
    name?: string;
    address: Record<string, string | undefined>;
    typeEstablishment?: string;
    network?: CodigoOdonto;
    phones: string[];
  };
}
