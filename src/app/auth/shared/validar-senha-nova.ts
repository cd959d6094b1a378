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

/* In the order in which pages show them. Back ends rely on which page asks for what. */
export const REGRAS_TAMANHO_PRIMEIRO = [TAMANHO, ...CARACTERES];
export const REGRAS_TAMANHO_POR_ULTIMO = [...CARACTERES, TAMANHO];
export const REGRAS_SEM_MINUSCULA = REGRAS_TAMANHO_POR_ULTIMO.filter(
  (regra) => regra !== 'password1MinusculoValidator',
);

/**
 * The validators of a new password by their keys; without any, every password will do. The same list
 * goes to the field as `infoError`.
 */
export function validarSenhaNova(chaves: readonly RegraDaSenha[]): ValidatorFn[] {
  return chaves.length ? chaves.map((chave) => regras[chave]()) : [Validators.required];
}
