import type { AbstractControl } from '@angular/forms';

export function cienteValidator({ value }: AbstractControl<boolean | null>) {
  const templateValidator = 'Você precisa declarar conhecimento da Política de Privacidade.';
  return value === true ? null : { templateValidator };
}

/** Allows blanks in the e-mail address: they are removed before it is sent. */
export function emailWithSpacesValidator({ value }: AbstractControl<string | null>) {
  return /\S+@\S+\.\S+/.test(value ?? '') ? null : { invalidEmail: true };
}
