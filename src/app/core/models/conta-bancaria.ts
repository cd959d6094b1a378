import type { TipoContaBancaria } from './tipo-conta-bancaria';

/** A bank account that reimbursements and claims are paid into. */
export interface ContaBancaria {
  /** The id that the account gets when it is stored on the phone. */
  idContaBancaria?: number;
  /** Digits only. */
  cpfTitular: string;
  nomeTitular: string;
  codigoBanco: string;
  nomeBanco: string;
  numeroAgencia: string;
  digitoAgencia?: string;
  numeroConta: string;
  digitoConta: string;
  tipoContaBancaria: TipoContaBancaria;
  salvarContaBancaria?: boolean;
}

export interface Banco {
  /** Three digits: "077". */
  codigo: string;
  nome: string;
  /** The longest account number at this bank. 15 if the bank doesn't say. */
  limiteCaracteresConta?: number;
}
