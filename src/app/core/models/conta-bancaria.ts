import type { TipoContaBancaria } from './tipo-conta-bancaria';

/** A bank account that reimbursements and claims are paid into. */
export interface ContaBancaria {
  /** Given when the account is kept on the phone. */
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
