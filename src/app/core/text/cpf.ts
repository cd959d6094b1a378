import { digitos } from './digitos.ts';
import type { Texto } from './texto.ts';

/** The digits of a CPF as typed or pasted ("CPF 123.456.789-09"), eleven at most. */
export function digitosCpf(valor: Texto): string {
  return digitos(valor).slice(0, 11);
}

/** The eleven digits, with the leading zeros that a number has lost. Empty if the person has no CPF. */
export function cpfCompleto(cpf: Texto): string {
  return Number(digitos(cpf)) ? digitos(cpf).padStart(11, '0') : '';
}

/** "123.456.789-09". Anything that is no CPF, or is partly hidden by the back end, stays as it is. */
export function formatarCpf(valor: Texto): string {
  const texto = String(valor ?? '').trim();
  if (!/^[\d.\-\s]+$/.test(texto)) return texto;
  let cpf = digitos(texto);
  // The back end may have sent the CPF as a number, without its leading zeros.
  if (cpf.length < 11 && cpfValido(cpf.padStart(11, '0'))) cpf = cpf.padStart(11, '0');
  return cpf.length === 11 ? cpf.replace(/(...)(...)(...)(..)/, '$1.$2.$3-$4') : texto;
}

export function cpfValido(valor: Texto): boolean {
  const cpf = digitos(valor);
  return (
    cpf.length === 11 &&
    !/^(\d)\1*$/.test(cpf) &&
    digitoVerificador(cpf.slice(0, 9), PESOS_CPF.slice(1)) === cpf[9] &&
    digitoVerificador(cpf.slice(0, 10), PESOS_CPF) === cpf[10]
  );
}

const PESOS_CPF = [11, 10, 9, 8, 7, 6, 5, 4, 3, 2];

/** The check digit that CPF and CNPJ add to these characters. A CNPJ may contain letters: "A" counts as 17. */
export function digitoVerificador(numero: string, pesos: readonly number[]): string {
  const resto = pesos.reduce((soma, peso, i) => soma + peso * (numero.charCodeAt(i) - 48), 0) % 11;
  return String(resto < 2 ? 0 : 11 - resto);
}
