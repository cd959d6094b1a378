/*
 * Holds the rules and the form controls of a bank account, apart from the components that show
 * them. `controlesDaConta` makes the controls, and `GrupoDaConta` takes its type from them. The
 * other functions keep no state: they derive limits and texts from what they are given, or compare
 * banks and accounts.
 */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import type { Banco, ContaBancaria } from '#core/models/conta-bancaria';
import { TipoContaBancaria } from '#core/models/tipo-conta-bancaria';
import { CensuraPipe } from '#core/text/censura-pipe';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';

/** Banks whose agencies have no check digit. */
const BANCOS_DIGITAIS = ['260', '336', '077', '380'];

export function ehBancoDigital(banco: Banco | null | undefined): boolean {
  // The code is compared as text, with its leading zeros: '077' is found, '77' is not. No bank at
  // all gives false.
  return BANCOS_DIGITAIS.includes(banco?.codigo ?? '');
}

export function limiteDaConta(banco: Banco | null | undefined): number {
  // With `||` a limit of 0 also counts as unknown and gives 15.
  return banco?.limiteCaracteresConta || 15;
}

/** Keeps at most two characters: digits, or the X that some banks write for ten. */
export function digitoDaConta(texto: string): string {
  // Capitals come first, as the filter would drop a small x: '1x-' turns into '1X-' and then '1X'.
  return texto
    .toUpperCase()
    .replace(/[^\dX]/g, '')
    .slice(0, 2);
}

/** Adds the text that the list of banks shows and searches. */
export function opcoesDeBanco(bancos: readonly Banco[]): (Banco & { option: string })[] {
  return bancos.map((banco) => ({ ...banco, option: `${banco.codigo} - ${banco.nome}` }));
}

export function mesmoBanco(um: Banco, outro: Banco): boolean {
  return um.codigo === outro.codigo;
}

export function mesmaConta(uma: Partial<ContaBancaria>, outra: Partial<ContaBancaria>): boolean {
  // Null, undefined and an empty text count as equal, so an account without an agency digit
  // matches however that is written. The id, the holder and the account type are not compared.
  return (
    ['codigoBanco', 'numeroAgencia', 'digitoAgencia', 'numeroConta', 'digitoConta'] as const
  ).every((campo) => (uma[campo] ?? '') === (outra[campo] ?? ''));
}

/** Hides the first digits of an agency or account: "***456-7". */
export function numeroOculto(numero: string | null | undefined, digito?: string | null): string {
  return new CensuraPipe().transform(numero, 0, 3) + (digito ? `-${digito}` : '');
}

export function nomeDoTipoDeConta(tipo: Codigo | null | undefined): string {
  // A type that doesn't match the savings account is named 'Conta Corrente'.
  const ehPoupanca = mesmoCodigo(tipo, TipoContaBancaria['Conta Poupança']);
  return ehPoupanca ? 'Conta Poupança' : 'Conta Corrente';
}

/**
 * Makes new controls at each call, so two forms don't share any. The agency's digit is optional
 * because some banks have none. `codigoBanco` and `nomeBanco` are required but have no field of
 * their own: the form component copies them from `banco` when that changes.
 */
export function controlesDaConta() {
  const texto = (...regras: ValidatorFn[]) => new FormControl<string | null>(null, regras);
  return {
    banco: new FormControl<Banco | null>(null, Validators.required),
    idContaBancaria: new FormControl<number | null>(null),
    cpfTitular: texto(),
    nomeTitular: texto(),
    nomeBanco: texto(Validators.required),
    codigoBanco: texto(Validators.required),
    numeroAgencia: texto(Validators.required),
    digitoAgencia: texto(),
    numeroConta: texto(Validators.required),
    digitoConta: texto(Validators.required),
    tipoContaBancaria: new FormControl<number | null>(null, Validators.required),
    salvarContaBancaria: new FormControl<boolean | null>(null),
  };
}

/**
 * Follows the return type above, so a control added there is known here too.
 */
export type GrupoDaConta = FormGroup<ReturnType<typeof controlesDaConta>>;
