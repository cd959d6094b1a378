/** An authorisation of a cooperative. */
export interface AutorizacaoSingular {
  guia: string;
  status: number;
  codigoStatusExibicao?: string | number | null;
  tipoAtendimento?: string;
  prestador?: string;
  paciente?: string;
  carteira: string;
  senha?: string | null;
  /** A day in 1900 if the authorisation has none. */
  dataValidade?: string | null;
  dataSolicitacao?: string;
  dataVencimento?: string | null;
  protocolo?: string | null;
  solicitante?: string;
  quantidadeAnexosPendentes?: number;
}

/** `status` alone is not enough: several states of `codigoStatusExibicao` share it. */
export function estadoDe({ status, codigoStatusExibicao }: AutorizacaoSingular): string {
  return `${status}/${codigoStatusExibicao ?? ''}`;
}

export interface FiltroAutorizacaoSingular {
  busca?: string;
  /** Card numbers. */
  beneficiarios: string[];
  /** A year, or 0 for all. */
  periodo: number;
  situacao: string[];
  pagina: number;
}

export interface ProcedimentoAutorizacao {
  codigoServico: string;
  nomeProcedimento: string;
  quantidadeAprovada?: number;
  quantidadeExecutada?: number;
  saldo?: number | null;
}

export interface EtapaLinhaDoTempo {
  ordem: number;
  statusExibicaoDescricao: string;
}

export interface DocumentoPendente {
  chave: string;
  documentoCodigo: string | number;
  documentoDescricao: string;
  /** Members see only the part before the first "_". */
  documentoNome: string;
  pendente: boolean;
  servicoCodigo: string;
}

export interface AnexoPendente extends Pick<
  DocumentoPendente,
  'chave' | 'documentoCodigo' | 'documentoDescricao' | 'documentoNome'
> {
  /** A JPEG in Base64. */
  anexo: string;
}

export interface EnvioDocumentoPendente {
  carteira: string;
  /** The number of the guide. */
  solicitacao: string;
  servicoCodigo: string;
  anexos: AnexoPendente[];
  telefone: string;
}

export interface ProtocoloDeEnvio {
  numeroProtocolo: string;
  /** In working days. */
  prazo: number;
}

export interface ServicoAutorizacao {
  codigoServico: string;
  nomeServico: string;
  quantidadeSolicitada: number;
  quantidadeAprovada: number;
  quantidadeExecutada: number;
  saldo: number;
  possuiPendencias: boolean;
  situacao: string;
  situacaoAuditoriaDescricao?: string | null;
  mensagem?: string | null;
  /** The audit has given an opinion, which the member can read. */
  exibirParecer?: boolean;
}

export interface DocumentoAutorizacao {
  nomeArquivo: string;
  nomePersonalizado: string;
  extensaoArquivo: string;
}

/** A provider who can carry out an authorisation's services. */
export interface PrestadorServico {
  codigo: string;
  nomeRazaoSocial: string;
  tipoRecursoDescricao?: string;
  recursoProprio?: boolean;
  foto?: string | null;
  especialidadeAtividade?: { codigo: string }[];
  endereco?: {
    codigoEndereco: string;
    logradouro: string;
    numero: string;
    complemento?: string | null;
    bairro: string;
    cidade: string;
    estado: string;
    cep: string;
    latitude: number;
    longitude: number;
    contatos?: { ddd: string; numero: string }[];
  }[];
  servicos?: {
    servicoCodigo: string;
    servicoDescricao: string;
    preparoExames?: string | null;
    informacaoAgendamento?: string | null;
  }[];
}

export interface TipoProcedimentoAutorizacao {
  nome: string;
  /** If false, only the provider may ask for it. */
  permitirUsuarioCriar: boolean;
}

export interface RequisitosAnexos {
  formatos: string[];
  quantidadeAnexos: number;
  /** In megabytes. */
  tamanhoMaximo: number;
}

export interface PedidoAutorizacaoSingular {
  carteira: string;
  celular: string;
  email: string;
  procedimento: string;
  medico: string;
  crm: string;
  nomeEstabelecimentoDaSaude: string;
  /** "Sim" or "Não". */
  possuiAgendamento: string;
  /** "DD/MM/YYYY", or empty. */
  dataAgendamento: string;
  exames: { nome: string; url?: string }[];
}

export interface GuiaTiss {
  sucesso: boolean;
  arquivoBase64?: string;
  numeroGuiaOperadora?: string;
  mensagem?: string;
}

export interface PareceresAutorizacao {
  sucesso: boolean;
  pareceres?: { parecerPosAuditoria?: string | null };
}
