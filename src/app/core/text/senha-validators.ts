import type { ValidatorFn } from '@angular/forms';

/*
 * The rules of a new password. Each has its own key, and an empty password fails them, so that the
 * list of rules under the field shows them as not met.
 */

const ESPECIAL = /[\^$*.[\]{}()?\-"!@#%&/\\,><':;|_~`]/;
const FORTE = new RegExp(`^(?=.*\\d)(?=.*[A-Z])(?=.*${ESPECIAL.source}).{8,}$`, 's');

/** The whole rule at once; an empty value is valid. */
export function senhaForteValidator(padrao = FORTE): ValidatorFn {
  return ({ value }) => (!value || padrao.test(String(value)) ? null : { passordInvalid: true });
}

export function passwordMinimo8Validator(minimo = 8): ValidatorFn {
  return regra('passwordMinimo8Validator', (senha) => senha.length >= minimo);
}

export function password1CaracterEspecialValidator(padrao = ESPECIAL): ValidatorFn {
  return regra('password1CaracterEspecialValidator', (senha) => padrao.test(senha));
}

export function password1MinusculoValidator(padrao = /[a-z]/): ValidatorFn {
  return regra('password1MinusculoValidator', (senha) => padrao.test(senha));
}

export function password1MaiusculoValidator(): ValidatorFn {
  return regra('password1MaiusculoValidator', (senha) => /[A-Z]/.test(senha));
}

export function password1NumeroValidator(padrao = /\d/): ValidatorFn {
  return regra('password1NumeroValidator', (senha) => padrao.test(senha));
}

function regra(chave: string, cumpre: (senha: string) => boolean): ValidatorFn {
  return ({ value }) => (value && cumpre(String(value)) ? null : { [chave]: true });
}
