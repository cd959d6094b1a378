/** An event of the cooperated doctors. Its moments are local times, without a zone. */
export interface Evento {
  id: number;
  titulo: string;
  subtitulo?: string;
  /** HTML, as are the two instructions. */
  descricao?: string;
  instrucoes?: string;
  instrucoesVoucher?: string;
  imagemDestaque?: string;
  status?: {
    id: number;
    descricao: string;
    icone?: string;
    corDescricao?: string;
    corBorda?: string;
    corBackground?: string;
  };
  periodoEventoCompleto?: string;
  periodoEventoResumo?: string;
  dataInicioEvento: string;
  dataFimEvento: string;
  dataInicioGeracaoVoucher?: string;
  endereco?: string;
  enderecoPresencial?: string | null;
  enderecoVirtual?: string | null;
  isPeriodoFormulario?: boolean;
  isPeriodoVoucher?: boolean;
  habilitarFormularioVoucher?: boolean;
  habilitarFormularioEditar?: boolean;
  exibirResultado?: boolean;
  exibirGaleria?: boolean;
  resultadoEventoConfirmacao?: { totalSim: number; totalTalvez: number; totalNao: number } | null;
  usuarioConfirmacao?: EventoUsuarioConfirmacao | null;
  formulario?: {
    id: number;
    nome: string;
    idEvento: number;
    idUsuarioVoucher?: number;
    voucherUtilizado: number;
  } | null;
}

/** Whether a doctor will come to an event. Exactly one of `sim`, `nao` and `talvez` is true. */
export interface EventoUsuarioConfirmacao {
  id?: number;
  idEvento: number;
  idTenant?: number | string;
  identificadorUsuario?: string | null;
  nomeUsuario?: string;
  sim: boolean;
  nao: boolean;
  talvez: boolean;
}

export interface PerguntaDoEvento {
  id: number;
  pergunta: string;
  respostas?: {
    id: number;
    resposta: string;
    idPergunta: number;
    /** Set for the option that the doctor chose before. */
    usuarioResposta?: { id: number; idPerguntaResposta: number } | null;
  }[];
}

export interface VoucherDoEvento {
  codigo: string;
  qrCodeBase64: string;
}
