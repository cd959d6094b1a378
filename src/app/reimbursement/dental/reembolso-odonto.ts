import type { Codigo } from '#core/text/mesmo-codigo';

/** A row of the dental history: a reimbursement or a preview. */
export interface RegistroHistoricoOdonto {
  numReembolso?: Codigo;
  numPrevia?: Codigo;
  codSituacao: Codigo;
  codigoTratamento: Codigo;
  dataPostagem: string;
  nomePaciente: string;
  numTitular?: string;
}

export interface DetalheReembolsoOdonto {
  dataSolicitacao: string;
  valorInformado: Codigo;
  /** 0 while nothing is paid. */
  valorPago?: Codigo | null;
  anexosDocumentos?: { caminhoArquivoAws: string }[];
  procedimentos?: {
    numeroItem: Codigo;
    nomeProcedimento: string;
    valorProcedimento: Codigo;
    dataRealizacao: string;
  }[];
  nomePrestador?: string;
  numeroDocumentoPrestador?: string;
  siglaConselho?: string;
  ufConselho?: string | null;
  numeroConselho?: string | null;
  /** "1" is a transfer to a current account. */
  formaPagamento?: string;
  numCpfFavorecido?: string;
  codigoBanco?: string;
  codigoAgencia?: string;
  numeroContaCorrente?: string;
  dvContaCorrente?: string;
}

export interface DetalhePreviaOdonto {
  protocoloANS: string;
  dataSolicitacao?: string;
  numBeneficiario: string;
  procedimentosPrevia?: {
    codigoProcedimento: Codigo;
    valorInformado?: Codigo | null;
    valorPrevia?: Codigo | null;
    dataRealizacao: string;
  }[];
}

export interface PacienteOdonto {
  numero: string;
  nome: string;
  tipo?: string;
  dataNascimento?: string;
}

export interface FavorecidoOdonto {
  numero?: string;
  nome: string;
  /** "0" for a payee outside the plan, whom the member names. */
  codigo: Codigo;
  tipoFavorecido: string;
  cpf?: string;
}
