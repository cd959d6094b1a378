import { Refusal } from './api.ts';

/** The code in every e-mail and SMS; 654321 is a code that has run out. */
export const code = '123456';

/** Refuses a wrong code, with a message for the form's field of that name. */
export function checkCode(typed: unknown, field: string): void {
  if (typed === code) return;
  const message =
    typed === '654321'
      ? 'Este código expirou. Peça um novo código.'
      : 'Código incorreto. Confira o código que enviamos.';
  throw new Refusal(message, { [field]: message });
}
