import type { ValidationErrors, ValidatorFn } from '@angular/forms';

/* The rules that only a new password has. The others stand with the shared validators. */

export const TAMANHO_MAXIMO = 24;

/** Longer ones fail as well: a field that cuts them would take a password that nobody typed. */
export function passwordMinimo10Validator(minimo = 10, maximo = TAMANHO_MAXIMO): ValidatorFn {
  return regra(
    'passwordMinimo10Validator',
    (senha) => senha.length >= minimo && senha.length <= maximo,
  );
}

/** "hhh", and "HhH" as well. */
export function passwordNoRepeatValidator(): ValidatorFn {
  return regra('passwordNoRepeatValidator', (senha) => !/(.)\1\1/is.test(senha));
}

/** "ababab", "abc", "CbA", "123", "321". */
export function passwordNoSequentialValidator(): ValidatorFn {
  return regra(
    'passwordNoSequentialValidator',
    (senha) => !/(.+?)\1\1/s.test(senha) && !temSequencia(senha.toLowerCase()),
  );
}

function temSequencia(senha: string): boolean {
  const trios = Array.from(senha, (_, i) => senha.slice(i, i + 3));
  return trios.some((trio) => {
    const [a, b, c] = Array.from(trio, (letra) => letra.charCodeAt(0));
    return /^([a-z]{3}|\d{3})$/.test(trio) && Math.abs(b - a) === 1 && c - b === b - a;
  });
}

function regra(chave: string, cumpre: (senha: string) => boolean): ValidatorFn {
  return ({ value }): ValidationErrors | null =>
    cumpre(String(value ?? '')) ? null : { [chave]: true };
}
