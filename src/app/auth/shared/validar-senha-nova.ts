import { type ValidatorFn, Validators } from '@angular/forms';

import {
  password1CaracterEspecialValidator,
  password1MaiusculoValidator,
  password1MinusculoValidator,
  password1NumeroValidator,
  passwordMinimo8Validator,
} from '#core/text/senha-validators';

const regras = {
  passwordMinimo8Validator,
  password1MaiusculoValidator,
  password1MinusculoValidator,
  password1NumeroValidator,
  password1CaracterEspecialValidator,
};

export type RegraDaSenha = keyof typeof regras;

const TAMANHO: RegraDaSenha = 'passwordMinimo8Validator';
const CARACTERES: readonly RegraDaSenha[] = [
  'password1MaiusculoValidator',
  'password1MinusculoValidator',
  'password1NumeroValidator',
  'password1CaracterEspecialValidator',
];

/* The rules in the order in which the pages show them. Each page keeps its own list: back ends rely on it. */
export const REGRAS_TAMANHO_PRIMEIRO = [TAMANHO, ...CARACTERES];
export const REGRAS_TAMANHO_POR_ULTIMO = [...CARACTERES, TAMANHO];
export const REGRAS_SEM_MINUSCULA = REGRAS_TAMANHO_POR_ULTIMO.filter(
  (regra) => regra !== 'password1MinusculoValidator',
);

/**
 * The validators of a new password for these rules. Without rules, any password is accepted. Pass the same list
 * to the field as `infoError`.
 */
export function validarSenhaNova(chaves: readonly RegraDaSenha[]): ValidatorFn[] {
  return chaves.length ? chaves.map((chave) => regras[chave]()) : [Validators.required];
}
