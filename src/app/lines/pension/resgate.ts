export type Regime = 'regressivo' | 'progressivo';

export interface LinhaDeSaldo {
  valorSaldoAtual: number | null;
  valorDisponivel: number;
  valorCarregamento: number | null;
  valorTaxaCarregamento: number;
  valorBaseIR: number | null;
  valorIRRF: number | null;
  /** In percent. */
  valorTaxaIRRF: number;
  valorLiquido: number | null;
  faixasTributacao?: { valorTaxaIRRF: number; valorSaldo: number; valorIRRF: number }[] | null;
}

/** The part of a proposal's money that is in one fund. */
export interface Reserva {
  identificadorReserva: string;
  codigoFundo: string;
  nomeCoberturaSUSEP: string;
  nomeGrupo: string;
  valorSaldo: number;
  valorDisponivel: number | null;
  valorIRRF: number | null;
  saldoDisponivelResgateParcial: number;
  valorCarencia: number;
}

export interface SaldoProposta {
  numeroProposta: string;
  saldosProposta: LinhaDeSaldo[];
  saldosReserva: Reserva[];
  permiteResgateParcial?: boolean | null;
  permiteResgateTotal?: boolean | null;
  motivoCarenciaResgateEnum?: string | null;
  dataLiberaCarenciaResgate?: string | null;
}

export interface PedidoDeSimulacao {
  numeroProposta: string;
  resgateTotal: boolean;
  regimeTributacao?: Regime;
  reservas: { identificadorReserva: string; valorResgate: number | null }[];
}

export interface ValoresSimulados {
  valorTotalBaseIR: number | null;
  valorTotalIRPF: number | null;
  valorTotalCarregamento: number | null;
  valorTotalLiquido: number | null;
}

export interface ContaDeResgate {
  banco: string | number;
  agencia: string;
  conta: string;
  contaDV: string;
  tipoContaEnum: string;
  verificada: boolean;
  contaProposta: boolean;
}

export interface ParametrosResgate {
  permiteManterRisco: boolean;
  permiteDoencaGrave: boolean;
  dadosBancarios?: ContaDeResgate[] | null;
  participante: { idade: number };
  responsavelLegal?: Partial<
    Record<
      'nome' | 'cpf' | 'parentescoEnum' | 'sexoEnum' | 'estadoCivilEnum' | 'dataNascimento',
      string
    >
  > | null;
}

export interface BancoDoResgate {
  numeroBanco: string | number;
  nomeBanco: string;
}

export interface PedidoDeDocumentos {
  reservas: { header: string; valorResgate: number | null }[];
  numeroProposta: string;
  valorResgate: number;
  coberturaRisco: boolean | null;
  doencaGrave: boolean | null;
  residenciaFiscalEstrangeira: boolean | null;
  contaVerificada: boolean;
  parentescoResponsavelLegal: string | null;
  resgateTotal: boolean;
}

export interface DocumentoDoResgate {
  grupoDocumento: string;
  grupoDocumentoEnum: string;
  tipoDocumento: string;
  tipoDocumentoEnum: string;
  nome: string;
  descricaoOrientacao?: string;
  obrigatoriedadeEnum: string;
  quantidadeMaximaArquivos?: number;
}

export interface PedidoDeResgate extends ValoresSimulados {
  numeroProposta: string;
  valorTotalResgate: number;
  resgateTotal: boolean;
  manterRisco: boolean | null;
  reservas: PedidoDeSimulacao['reservas'];
  regimeTributacao: string;
  uuid: string | null;
  participante: {
    doencaGrave: boolean | null;
    residenciaFiscalEstrangeira: boolean | null;
    paisResidenciaFiscal: string;
    nif: string;
  };
  responsavelLegal: Record<
    'cpf' | 'nome' | 'dataNascimento' | 'parentesco' | 'sexo' | 'estadoCivil',
    string | null
  > | null;
  contaPagamento: Omit<ContaDeResgate, 'tipoContaEnum'> & {
    tipoConta: string;
    titularidade: string;
  };
  arquivos: {
    urlPreAssinada?: string;
    mimeType: string;
    nomeOriginal: string;
    tipoDocumento: string;
  }[];
}

export interface BuscaDeSolicitacoes {
  numeroProposta: string;
  dataInicial: null;
  dataFinal: null;
  situacoes: { situacaoFiltro: string }[];
  sortDirection: 'ASCENDING' | 'DESCENDING';
}

export interface Solicitacao {
  numeroSolicitacao: string | number;
  dataHoraSolicitacao: string;
  valorLiquidoEstimado?: number | null;
  situacaoEnum: string;
  situacao?: string | null;
  /** The date on which the money is expected, or was paid. */
  dataPrevistaPagamento?: string | null;
}

export interface DetalheSolicitacao extends Solicitacao {
  motivoRecusa?: string | null;
  tipoResgate: string;
  regimeTributacao: string;
  manterRisco?: boolean | null;
  doencaGrave?: boolean | null;
  residenciaFiscalEstrangeira?: boolean | null;
  paisResidenciaFiscal?: string;
  nif?: string;
  responsavelLegal?: PedidoDeResgate['responsavelLegal'];
  contaPagamento: Pick<
    PedidoDeResgate['contaPagamento'],
    'banco' | 'agencia' | 'conta' | 'contaDV' | 'tipoConta'
  >;
}

/** The form of the withdrawal system's answers, in place of the usual envelope. */
export interface RespostaDoResgate<T = unknown> {
  responseStatus?: { errorCode?: string } | null;
  result?: T | null;
}
