import type { ValidatorFn } from '@angular/forms';

import { type Dayjs, lerData } from '#core/text/dayjs';

/** The value may not be greater than `outro`: another field of the form (by its name), a number or a date. */
export function menorQueValidator(
  outro: string | number | Date | Dayjs | null | undefined,
  label = '',
): ValidatorFn {
  const erro = (texto: string) => ({ templateValidator: `{fieldLabel} ${texto}` });
  return ({ value, root }) => {
    if (outro == null || outro === '') {
      return erro(`é necessário informar o outro campo válido: ${label}`);
    }
    if (vazio(value)) return null;
    const campo = typeof outro === 'string' ? root.get(outro) : { value: outro };
    if (!campo) return erro(`é necessário informar campo válido: ${label}`);
    if (vazio(campo.value) || !(grandeza(value) > grandeza(campo.value))) return null;
    return erro(label ? `deve ser menor que ${label}` : 'é maior que a esperada');
  };
}

function vazio(valor: unknown): boolean {
  return valor == null || valor === '';
}

/** Makes numbers and dates comparable: a date becomes milliseconds. */
function grandeza(valor: string | number | Date | Dayjs): number {
  const numero = Number(valor);
  return Number.isNaN(numero) ? lerData(valor).valueOf() : numero;
}
