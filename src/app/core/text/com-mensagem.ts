import type { ValidatorFn } from '@angular/forms';

/** The same rule, with the words that its field shows when it is broken. */
export function comMensagem(regra: ValidatorFn, mensagem: string): ValidatorFn {
  return (control) => (regra(control) ? { customValidator: mensagem } : null);
}
