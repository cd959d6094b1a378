import type { ValidatorFn } from '@angular/forms';

/*
 * The rules for a new password. The list of rules below the field shows for each one whether it is met. So each
 * rule has its own key, and an empty password breaks all of them.
 */

const ESPECIAL = /[\^$*.[\]{}()?\-"!@#%&/\\,><':;|_~`]/;
const FORTE = new RegExp(`^(?=.*\\d)(?=.*[A-Z])(?=.*${ESPECIAL.source}).{8,}$`, 's');

/** All rules in one. An empty value is valid. */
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
