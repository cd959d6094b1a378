import type { ValidatorFn } from '@angular/forms';

/** Gives a rule the words that its field shows when it is broken. */
export function comMensagem(regra: ValidatorFn, mensagem: string): ValidatorFn {
  return (control) => (regra(control) ? { customValidator: mensagem } : null);
}
