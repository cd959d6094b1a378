import type { ValidatorFn } from '@angular/forms';

/** Gives a validator the message that its field shows. */
export function comMensagem(regra: ValidatorFn, mensagem: string): ValidatorFn {
  return (control) => (regra(control) ? { customValidator: mensagem } : null);
}
