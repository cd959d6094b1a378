import type { ValidatorFn } from '@angular/forms';

import { type Medida, lerMedida } from '../../shared/gateway/modelos';

/** For a typed number, with comma or point. An empty field passes. */
export function numeroEntre(min: number, max: number): ValidatorFn {
  return ({ value }) => {
    if (value == null || value === '') return null;
    const numero = lerMedida(value as Medida, max);
    if (numero >= min && numero <= max) return null;
    return {
      customValidator: `Informe um número de ${min.toLocaleString('pt-BR')} a ${max.toLocaleString('pt-BR')}`,
    };
  };
}
