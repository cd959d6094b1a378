export interface TermoResponse {
  TxMensagem?: string | null;
  /** A boolean, or "S" for yes. */
  Valido?: boolean | string;
}

export interface TextoTermo {
  tituloTermo: string;
  corpoTermo: string;
}

export interface DadosCadastraisDoPrograma {
  familias?: {
    beneficiarios?: {
      cpf?: string;
      dataNascimento?: string;
      estadoCivil?: string;
      nomeMae?: string;
    }[];
  }[];
  enderecos?: Partial<
    Record<
      | 'logradouro'
      | 'numero'
      | 'bairro'
      | 'codigo'
      | 'cidade'
      | 'cep'
      | 'estado'
      | 'email'
      | 'telefone',
      string
    >
  >[];
  dataValidadeCarteira?: string;
}

export interface SinalVital {
  dataColeta: string;
  /** In mg/dL. */
  valor: number;
  /** The type of reading, by its number in `TipoGlicose`. */
  localAfericao: number;
}

/** Days have the form "DD/MM/YYYY". Without them the back end chooses the period. */
export interface BuscaDeSinaisVitais {
  cdPaciente: number;
  dataFim: string | null;
  dataInicio: string | null;
}

export interface MedicaoGlicose {
  /** São Paulo's time, although it ends in "Z". */
  dataHoraColeta: string;
  valorSinalVital: string;
  localAfericao: string;
}

export type ModeloGlicosimetro = 'Guide' | 'GuideMe';

export interface CriaAtendimentoMvRequest {
  cdPaciente: number;
  dataHoraAtendimento: string;
  modeloGlicosimetro: ModeloGlicosimetro | null;
  medicoes: MedicaoGlicose[];
  medicoesRaw: string;
}

export interface Pergunta {
  codigo: number;
  nome: string;
  /** Two letters for the type of answer. */
  tipo: string;
  obrigatorio: boolean;
  listaOpcao?: { codigo: number; nome: string }[] | null;
}

export interface FormularioDinamico {
  codigo: number;
  listaGrupo?: { listaPergunta?: Pergunta[] | null }[] | null;
}

export interface FormularioPendente {
  codigoFormulario: number;
  descricao: string;
  quantidadePerguntas: number;
}

export interface RespostaItem {
  codigoOpcao: number;
  texto: string;
}

export interface RespostasDoFormulario {
  codigoBeneficiario: string;
  codigoFormulario: string;
  listaRespostaItem: RespostaItem[];
}

export interface Orientacao {
  /** 1: for all patients. Other numbers: for this person. */
  envioFixo?: number;
  tipoDocumento: string;
  descricao: string;
  arquivoBase64: string;
  nomeArquivo: string;
  arquivoContentType?: string | null;
}
