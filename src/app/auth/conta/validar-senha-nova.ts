import type { ValidatorFn } from '@angular/forms';

import {
  password1CaracterEspecialValidator,
  password1MaiusculoValidator,
  password1MinusculoValidator,
  password1NumeroValidator,
  passwordMinimo8Validator,
} from '../../core/text/senha-validators';

const regras = {
  passwordMinimo8Validator,
  password1MaiusculoValidator,
  password1MinusculoValidator,
  password1NumeroValidator,
  password1CaracterEspecialValidator,
};

export type RegraDaSenha = keyof typeof regras;

/**
 * The validators of a new password by their keys. The same list, in the order in which the rules are
 * shown, goes to the field as `infoError`. Each page has rules of its own: back ends rely on them.
 */
export function validarSenhaNova(chaves: readonly RegraDaSenha[]): ValidatorFn[] {
  return chaves.map((chave) => regras[chave]());
}
