import type { AbstractControl } from '@angular/forms';

import { digitosTelefone } from '#core/text/telefone';

export function cienteValidator({ value }: AbstractControl<boolean | null>) {
  const templateValidator = 'Você precisa declarar conhecimento da Política de Privacidade.';
  return value === true ? null : { templateValidator };
}

/** Blanks are taken out before the address is sent. */
export function emailWithSpacesValidator({ value }: AbstractControl<string | null>) {
  return /\S+@\S+\.\S+/.test(value ?? '') ? null : { invalidEmail: true };
}

/** A Brazilian mobile number, or one of another country. */
export function celularValidator({ value }: AbstractControl<string | null>) {
  const valido =
    !value || value.startsWith('+') || /^[1-9]{2}9(?!(\d)\1{7})\d{8}$/.test(digitosTelefone(value));
  return valido ? null : { templateValidator: 'Oops, esse celular não é válido' };
}
