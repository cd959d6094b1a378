export interface AnexoTipoAtendimento {
  /** Sent along with each file of this kind. */
  tipo: string;
  nome: string;
  obrigatorio: boolean;
}

/** A type of care that members can request, and what its form must contain. */
export interface TipoAtendimentoAutorizacao {
  codigo: string;
  nome: string;
  /** HTML text that the member must confirm before the form continues. */
  alerta?: string;
  localLabel?: string;
  anexos?: AnexoTipoAtendimento[] | null;
  exigeEspecialidade?: boolean;
  exigeTipoMedicamento?: boolean;
  exigeFabricante?: boolean;
  exigeModelo?: boolean;
  exigeNumeroSerie?: boolean;
  exigeTipoSolicitacao?: boolean;
  exigeInicioTratamento?: boolean;
  exigeLocal?: boolean;
  exigeNomeProfissional?: boolean;
  exigeConselho?: boolean;
  exigeUfConselho?: boolean;
  exigeNumeroConselho?: boolean;
  /** The spelling is the back end's. */
  exigeDetinatario?: boolean;
  exigeEnderecoEntrega?: boolean;
}

export interface OpcaoAutorizacao {
  codigo: string;
  nome: string;
}

export interface EspecialidadeAutorizacao {
  codigo: string;
  descricao: string;
  codigoCbo?: string | null;
}

export interface FiltroPrestadoresAutorizacao {
  page: number;
  pageSize: number;
  raio: string;
  latitude?: number | null;
  longitude?: number | null;
  codigoPlano?: string;
  codigoTipoEstabelecimento: string;
  codigoEspecialidade: string;
  nomePrestador: string;
  nomeEspecialidade: string | null;
}

export interface EnderecoPrestador {
  tipoEndereco?: string;
  logradouro?: string;
  numero?: string;
  complemento?: string | null;
  bairro?: string;
  cidade?: { nome?: string };
  estado?: { sigla?: string };
  cep?: string | number;
  coordenadasGeografica?: { distancia?: string | number | null };
}

export interface PrestadorAutorizacao {
  codigo: string;
  nome: string;
  /** The office that the member must contact, if the provider can't be chosen in the app. */
  unidadeNegocio?: string;
  podeSelecionarUnidadeNegocio?: boolean;
  tipoEstabelecimentos?: { estabelecimento?: { nome: string }[] };
  pessoa?: {
    pessoaJuridica?: { cnpj?: string };
    enderecos?: { endereco?: EnderecoPrestador[] };
    contatos?: { contato?: { listaTelefone?: { telefone?: { numero: string }[] } }[] };
  };
}

export interface AnexoSolicitacao {
  nome: string;
  url?: string;
  temporario?: boolean;
  tipo: string;
}

/** A new request. Fields that its type of care doesn't ask for are null. */
export interface SolicitacaoAutorizacao {
  nomeSegurado: string;
  codigoSegurado: string;
  cpfSegurado: string;
  codigoTipoAtendimento: string;
  documentos: AnexoSolicitacao[];
  [campo: string]: string | null | AnexoSolicitacao[];
}
