export interface EnderecoDeCobranca {
  logradouro?: string;
  tipoLogradouro?: string;
  numero?: string;
  complemento?: string;
  bairro?: string;
  estado?: string;
  cidade?: string;
  cep?: string;
  tipoEndereco?: string;
}

/** One bill of a dental contract. */
export interface TituloOdonto {
  numeroContrato: string;
  numeroAssociado?: string;
  nomeProduto?: string;
  /** "pago", "vencido", "em aberto" and others, in upper or lower case. */
  statusTitulo?: string;
  formaCobranca?: string;
  permiteAlteracaoFormaPagamento?: boolean;
  numeroNF?: string | null;
  numeroFatura?: string;
  numeroParcela?: string | number;
  valorTitulo?: string | number;
  dataVencimento?: string;
  motivoNegativaAlteracao?: string[] | null;
  endereco?: EnderecoDeCobranca | null;
}

/** The bills of the member's dental contracts. */
export interface TitulosOdonto {
  permiteAlteracaoFormaPagamento?: boolean;
  titulos?: TituloOdonto[] | null;
}

export interface FormaDePagamento {
  codigo: 'BOLETO' | 'CARTAO_CREDITO' | 'DEBITO';
  nome: string;
}

/** Whether the payment method of a contract can be changed, and to what. */
export interface AlteracaoPagamento {
  permiteAlteracaoFormaPagamento: boolean;
  mensagemNegativaAlteracao: string[];
  possuiTitulosProximoVencimento: boolean;
  formasPagamentoAutorizados: FormaDePagamento[];
  numeroAssociado?: string;
  numeroContrato: string;
  nomeProduto?: string;
  tituloAtual: TituloOdonto | null;
  titulosAtrasados: TituloOdonto[];
  endereco: (EnderecoDeCobranca & { pais: string }) | null;
}

type Campos<Nome extends string> = Partial<Record<Nome, string | null>>;

/** The payment form as the member has filled it in. `endereco` is the street, `validade` is "MM/YYYY". */
export interface FormularioPagamento extends Campos<
  | 'endereco'
  | 'numero'
  | 'complemento'
  | 'bairro'
  | 'municipio'
  | 'estado'
  | 'cep'
  | 'tipoLogradouro'
> {
  credito?: Campos<'numeroCartao' | 'validade' | 'cvv' | 'nome'> | null;
  debito?: Campos<
    'banco' | 'nomeBanco' | 'agencia' | 'agenciaDigito' | 'conta' | 'contaDigito'
  > | null;
}
