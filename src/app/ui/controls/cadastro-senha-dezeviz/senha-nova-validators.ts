import type { ValidationErrors, ValidatorFn } from '@angular/forms';

/* Rules for new passwords only. The shared validators hold the others. */

export const TAMANHO_MAXIMO = 24;

/**
 * Also refuses passwords above the maximum. If the field cut them instead, the member wouldn't know their
 * password.
 */
export function passwordMinimo10Validator(minimo = 10, maximo = TAMANHO_MAXIMO): ValidatorFn {
  return regra(
    'passwordMinimo10Validator',
    (senha) => senha.length >= minimo && senha.length <= maximo,
  );
}

/** Refuses "hhh" and "HhH". */
export function passwordNoRepeatValidator(): ValidatorFn {
  return regra('passwordNoRepeatValidator', (senha) => !/(.)\1\1/is.test(senha));
}

/** Refuses "ababab", "abc", "CbA", "123" and "321". */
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
