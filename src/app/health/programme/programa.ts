export interface TermoResponse {
  TxMensagem?: string | null;
  /** Or "S", as in the system's other answers. */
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
  /** The kind of reading, as `TipoGlicose` names it. */
  localAfericao: number;
}

/** Days are "DD/MM/YYYY". Without them the back end chooses the period. */
export interface BuscaDeSinaisVitais {
  cdPaciente: number;
  dataFim: string | null;
  dataInicio: string | null;
}

export interface MedicaoGlicose {
  /** The time in São Paulo, although it ends in "Z". */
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
  /** Two letters that say how it is answered. */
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
  /** 1 for everybody; anything else when chosen for this person. */
  envioFixo?: number;
  tipoDocumento: string;
  descricao: string;
  arquivoBase64: string;
  nomeArquivo: string;
  arquivoContentType?: string | null;
}
