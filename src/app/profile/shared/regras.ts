import { type AbstractControl, FormControl, type ValidatorFn, Validators } from '@angular/forms';

import { comMensagem } from '#core/text/com-mensagem';
import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';
import {
  emailValidator,
  nomeCompletoValidator,
  telefoneComDddValidator,
  whitespaceValidator,
} from '#core/text/validators';

const TELEFONE_INVALIDO = { customValidator: 'Ops, esse telefone não é válido' };

export function campo(
  valor: string | null | undefined = '',
  ...regras: ValidatorFn[]
): FormControl<string> {
  return new FormControl(valor ?? '', { nonNullable: true, validators: regras });
}

export function obrigatorio(valor?: string | null, ...regras: ValidatorFn[]): FormControl<string> {
  return campo(valor, Validators.required, ...regras);
}

/**
 * The rules apply only to what the member changes: the value on record is accepted as it is, but a required
 * field must not be empty.
 *
 * The first control gets the rules. The others belong to the same value, such as the country code of a phone.
 * Set the controls to the record's value first, formatted as their fields show it: a mask would otherwise
 * change it.
 */
export function exigirDoQueMudar<T extends AbstractControl>(
  controles: readonly [T, ...AbstractControl[]],
  ...regras: ValidatorFn[]
): T {
  const ler = () => controles.map(({ value }: AbstractControl<unknown>) => value);
  const registrado = ler();
  const regra = Validators.compose(regras);
  const [controle] = controles;
  const { required } = Validators;
  controle.setValidators([
    ...(controle.hasValidator(required) ? [required] : []),
    (um) => (ler().every((valor, i) => valor === registrado[i]) ? null : (regra?.(um) ?? null)),
  ]);
  controle.updateValueAndValidity();
  return controle;
}

export const regraDeEmail = comMensagem(emailValidator, 'Ops, esse e-mail não é válido');

/** For a Brazilian number with its area code, unless the control named `ddi` has another country code. */
export function regraDeTelefone(ddi?: string): ValidatorFn {
  return (controle) => {
    const valor = controle.value as string | null;
    if (!valor) return null;
    const pais = ((ddi && controle.parent?.get(ddi)?.value) as string | undefined) || DDI_BRASIL;
    if (pais === DDI_BRASIL) {
      const erros = telefoneComDddValidator(controle);
      // No "+" in the number: the country code has a field of its own, or must be Brazil's.
      return erros?.['telefoneInvalido'] || valor.startsWith('+') ? TELEFONE_INVALIDO : erros;
    }
    const numero = digitos(valor);
    return numero.length < 8 || /^(\d)\1*$/.test(numero.slice(2)) ? TELEFONE_INVALIDO : null;
  };
}

export const regraDeNome: ValidatorFn = (controle) => {
  if (whitespaceValidator(controle)) return { required: true };
  const erros = nomeCompletoValidator(controle);
  if (!erros) return null;
  if (erros['invalidCharacter']) return { customValidator: 'Use apenas letras no nome' };
  return {
    customValidator: erros['hasSurname']
      ? 'Informe nome e sobrenome'
      : 'Informe o nome sem abreviações',
  };
};

export const regraDeCns: ValidatorFn = ({ value }) =>
  !value || cnsValido(value as string)
    ? null
    : { customValidator: 'Informe um CNS válido, com 15 dígitos' };

/**
 * Permanent numbers begin with 1 or 2 and contain the holder's PIS number. Provisional ones begin with 7, 8 or
 * 9.
 */
function cnsValido(cns: string): boolean {
  if (!/^[12789]\d{14}$/.test(cns)) return false;
  const somar = (numero: string) =>
    [...numero].reduce((soma, digito, i) => soma + +digito * (15 - i), 0);
  if (cns[0] > '2') return somar(cns) % 11 === 0;
  const pis = cns.slice(0, 11);
  const verificador = (soma: number) => (11 - (soma % 11)) % 11;
  const digito = verificador(somar(pis));
  return cns === (digito === 10 ? `${pis}001${verificador(somar(pis) + 2)}` : `${pis}000${digito}`);
}
