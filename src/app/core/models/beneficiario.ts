/** A person on a plan, as the lists of plans, cards and families send them. */
export interface Beneficiario {
  cpf: string;
  nome: string;
  numeroCarteira: string;
  titular?: 'S' | 'N';
  ehTitular?: boolean;
  ehMenorIdade?: boolean;
  ativo?: boolean;
  situacao?: string;
  /** "YYYY-MM-DD", with or without a time. */
  dataNascimento?: string;
  sexo?: string;
  email?: string;
  telefone?: string;
  codigo?: string;
  tipo?: string;
  codigoProduto?: string;
  cartaoNacionalSaude?: string;
  viaCarteira?: string | number;
  dataContratacaoPlano?: string;
  fimValidadeCarteira?: string;
  /** The day when partial cover ends; "NAO HA" when there is none. */
  coberturaParcialTemporaria?: string;
  carencias?: Carencia[];
  seguradoContrato?: {
    /** "true" when the contract asks for a budget with a preview. */
    orcamentoPreviaObrigatorio?: string;
    [campo: string]: unknown;
  };
  nomePlano?: string;
  codigoPlano?: string;
  descricaoPlano?: string;
}

/** A waiting period. */
export interface Carencia {
  nomeCarencia: string;
  situacao: string;
}
