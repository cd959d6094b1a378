import { Refusal } from './api.ts';

/** Every code that is sent by e-mail or SMS is this one; 654321 is one that has run out. */
export const code = '123456';

/** Refuses a wrong code on the form's field of that name. */
export function checkCode(typed: unknown, field: string): void {
  if (typed === code) return;
  const message =
    typed === '654321'
      ? 'Este código expirou. Peça um novo código.'
      : 'Código incorreto. Confira o código que enviamos.';
  throw new Refusal(message, { [field]: message });
}
