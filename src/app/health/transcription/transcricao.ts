export type Motivacao = 'laboratorial' | 'outros';

export interface TranscricaoExame {
  numeroTranscricao?: string | number | null;
  /** The type of care. */
  tipo: string;
  nome: string;
  carteira: string;
  status?: string | null;
  dataSolicitacao?: string | null;
  dataConclusao?: string | null;
  anexos?: { nome: string }[] | null;
}

export interface AbrangenciaTranscricao {
  cidade: string;
}

export interface RequisitosArquivos {
  /** In bytes. */
  tamanhoMaximo?: number;
  quantidadeAnexos?: number;
  extensoesPermitidas?: string[];
}

export interface AnexoTranscricao {
  nome: string;
  /** Base64. */
  arquivo: string;
  contentType: string;
  descricaoArquivo: string;
}

/** Members give the place only if the exams are done outside the cooperative's cities. */
export interface EnderecoTranscricao {
  cidade?: string;
  clinicaOuHospital?: string;
  estado?: string;
  vestraDaSuaLocalidade?: string;
  mensagem: string;
  telefone: string;
}

export interface SolicitacaoTranscricaoExame {
  carteira: string;
  codigoMotivacao?: string | number;
  codigoOrigemAtendimento?: string | number;
  descricao: string;
  telefone: string;
  campoParaMensagem: string;
  clinicaOuHospital: string;
  estado: string;
  cidade: string;
  vestraDaSuaLocalidade: string;
  arquivos: AnexoTranscricao[];
}

export interface ProcedimentoTranscricao {
  codigo: string;
  nome: string;
  quantidade: number;
}

/** A medical report that justifies one code of an order. */
export interface LaudoTranscricao {
  arquivo: string;
  codigoServico: string;
  documentoNome: string;
  urlArquivo: string;
  nomeServico: string;
}

/** Sent once for each photographed order, and once for the whole request. */
export interface SpSadtSimplificado {
  BeneficiarioEncontrado?: boolean;
  CodigoAdicionadoManualmente?: boolean;
  Laudos?: LaudoTranscricao[];
  nomeArquivo?: string;
  ProcedimentoSimplificado?: ProcedimentoTranscricao[];
  ProfissionalSolicitanteCodigo?: string;
  /** "1" for a doctor, "2" for a dentist. */
  TipoPrestador?: string;
  nomeProfissionalNaoCadastrado?: string;
}

export interface ArquivoTranscricao {
  ArquivoBase64: string;
  ContentType: string;
  DescricaoArquivo: string;
  NomeArquivo: string;
  /** An empty record until the member has confirmed the order's codes. */
  spSadtSimplificado: SpSadtSimplificado;
}

export interface ProtocoloSpSadt {
  Arquivos: ArquivoTranscricao[];
  CampoParaMensagem: string;
  CodigoCarteira: string;
  Descricao: string;
  Email: string;
  spSadtSimplificado: SpSadtSimplificado;
  Telefone: string;
  TipoTranscricao: Motivacao;
}

export interface LeituraImagemResultado {
  procedimentos?: { codigo: string; descricao: string }[] | null;
  beneficiarioEncontrado?: boolean;
}

export interface ProfissionalSolicitante {
  codigo: string;
  nome: string;
}

export interface ServicoTranscricao {
  codigoServico: string;
  descricaoServico: string;
}

export function tituloDaMotivacao(motivacao?: Motivacao): string {
  return motivacao === 'laboratorial' ? 'Exame Laboratorial' : 'Outros Exames';
}
