import {
  type AbstractControl,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import { digitosTelefone, ehDeOutroPais } from './telefone';
import { cpfValido, digitoVerificador } from './cpf';
import { hoje, lerDia, montarDia } from './dia';
import { digitos } from './digitos';
import { lerDocumento } from './documento';

/*
 * Fields find their messages by the keys of these errors. An empty value is valid, so that `required` stays a
 * separate rule.
 */

export function cpfValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const escrito = /\d{3}\.?\d{3}\.?\d{3}-?\d{2}/.test(value);
  return escrito && cpfValido(value) ? null : { cpfInvalid: true };
}

/** A CNPJ without its punctuation is invalid too. */
export function cnpjValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const cnpj = lerDocumento(value);
  const valido =
    /[\dA-Z]{2}\.[\dA-Z]{3}\.[\dA-Z]{3}\/[\dA-Z]{4}-\d{2}/.test(value) &&
    cnpj.length === 14 &&
    !/^(\d)\1*$/.test(cnpj) &&
    digitoVerificador(cnpj.slice(0, 12), PESOS_CNPJ.slice(1)) === cnpj[12] &&
    digitoVerificador(cnpj.slice(0, 13), PESOS_CNPJ) === cnpj[13];
  return valido ? null : { cnpjInvalid: true };
}

const PESOS_CNPJ = [6, 5, 4, 3, 2, 9, 8, 7, 6, 5, 4, 3, 2];

export function cepValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || /^\d{8}$/.test(value.replaceAll('-', '')) ? null : { cepInvalido: true };
}

/** Service numbers, toll-free numbers, and all others with or without carrier and area code. */
const TELEFONE =
  /^1\d\d(\d\d)?$|^0800 ?\d{3} ?\d{4}$|^(\(0?([1-9a-zA-Z][0-9a-zA-Z])?[1-9]\d\) ?|0?([1-9a-zA-Z][0-9a-zA-Z])?[1-9]\d[ .-]?)?(9|9[ .-])?[2-9]\d{3}[ .-]?\d{4}$/;

export function telefoneValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  return !value || TELEFONE.test(value.replaceAll('-', '')) ? null : { telefoneInvalido: true };
}

/**
 * For a number at which the member can be called back: it needs an area code, or the code of another country.
 */
export function telefoneComDddValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const numero = digitosTelefone(value);
  if (ehDeOutroPais(value)) return numero.length < 8 ? { telefoneInvalido: true } : null;
  if (/^9?\d{8}$/.test(numero)) return { templateValidator: 'Informe também o DDD' };
  // Every mobile number has nine digits; those of eight are landlines.
  const completo = /^[1-9]{2}(?!(\d)\1+$)(9\d{8}|[2-5]\d{7})$/.test(numero);
  return completo ? null : { telefoneInvalido: true };
}

/** The same digit repeated: people type such numbers to get past a required field. */
export const telefonesInvalidos: readonly string[] = Array.from(
  '0123456789',
  (digito) => `${digito.repeat(5)}-${digito.repeat(4)}`,
);

export function emailValidator(control: AbstractControl<string | null>): ValidationErrors | null {
  const valido = !control.value || (!Validators.email(control) && /\.[^.\d]+$/.test(control.value));
  return valido ? null : { emailInvalido: true };
}

export function dataValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || diaDigitado(value) ? null : { dataInvalida: true };
}

export function dataNascimentoValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const dia = diaDigitado(value);
  const limite = new Date().getFullYear() - 130;
  const valida = dia && Number(dia.slice(0, 4)) >= limite && dia <= hoje();
  return valida ? null : { dataInvalida: true };
}

/** Reads "dd/mm/yyyy". Null if digits are missing. */
function diaDigitado(texto: string) {
  const partes = texto.split('/').map(Number);
  if (digitos(texto).length !== 8 || partes.length !== 3) return null;
  return montarDia(partes[2], partes[1], partes[0]);
}

/** Refuses dates before `referencia`, which is a date or the name of another control of the form. */
export function dataMinimaValidator(
  referencia: string | Date | null | undefined,
  rotulo?: string,
): ValidatorFn {
  const erro = (mensagem: string) => ({ templateValidator: `{fieldLabel} ${mensagem}` });
  return ({ value, root }) => {
    if (!referencia) {
      return erro(`é necessário informar o outro campo válido: ${rotulo ?? ''}`);
    }
    if (!value) return null;
    let minimo: unknown = referencia;
    if (typeof referencia === 'string' && !/^\d/.test(referencia)) {
      const outro = root.get(referencia);
      if (!outro) return erro(`é necessário informar um campo válido: ${rotulo ?? ''}`);
      if (!outro.value) return null;
      minimo = outro.value;
    }
    const dia = lerDia(value as string);
    const primeiro = lerDia(minimo as string);
    if (!dia || !primeiro || dia >= primeiro) return null;
    return erro(rotulo ? `deve ser maior que ${rotulo}` : 'é menor que a esperada');
  };
}

export function nomeSobrenomeValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const palavras = value.trim().split(/\s+/);
  if (palavras.length < 2) return { faltaNomeSobrenome: true };
  // A single letter is allowed in names such as "Costa e Silva".
  const curta = palavras.some((um, i) => um.length < 2 && !(i && palavras[i + 1] && /e/i.test(um)));
  return curta ? { palavraCurta: true } : null;
}

/** Includes the different apostrophes that phones type. */
const NOME = /^[\p{L}\p{M} ,.'’‘´`-]+$/u;

/**
 * If the name is wrong, the error always contains all three flags. `hasSurname` is true if the surname is
 * missing.
 */
export function nomeCompletoValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  if (!value?.trim()) return null;
  const palavras = value.trim().split(/\s+/);
  const curta = palavras.some((palavra) => palavra.length < 2);
  const erros = {
    hasSurname: palavras.length < 2,
    minimunNameSize: curta && (palavras.length <= 2 || palavras[1].length < 2),
    invalidCharacter: palavras.some((palavra) => !NOME.test(palavra)),
  };
  return Object.values(erros).includes(true) ? erros : null;
}

export function whitespaceValidator({
  value,
}: AbstractControl<string | null>): ValidationErrors | null {
  return !value || value.trim() ? null : { whitespace: true };
}

export function valorIgualDadoAnteriorValidator(anterior: unknown): ValidatorFn {
  return ({ value }) => (value === anterior ? { valorIgualDadoAnterior: true } : null);
}

/**
 * For a group with two controls that must be equal. The error is set on the second control, and replaces its
 * other errors.
 */
export function camposIguaisValidator(
  primeiro: string,
  segundo: string,
  mensagem = '{fieldLabel} não corresponde.',
): ValidatorFn {
  return (grupo) => {
    const controle = grupo.get(segundo);
    const iguais = grupo.get(primeiro)?.value === controle?.value;
    controle?.setErrors(iguais ? null : { templateValidator: mensagem });
    return null;
  };
}

/** For a list of check boxes. */
export function minimoMarcadosValidator(minimo = 1): ValidatorFn {
  return ({ value }) => {
    const marcados = Object.values((value ?? {}) as object).filter((marcado) => marcado === true);
    return marcados.length < minimo ? { required: true } : null;
  };
}
