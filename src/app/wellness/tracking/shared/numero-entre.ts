import type { FormControl, ValidatorFn } from '@angular/forms';

import { type Medida, lerMedida } from '../../shared/gateway/modelos';

/**
 * Fills a field with its saved value, which is valid even outside the field's limits. They apply to what the
 * member types.
 */
export function preencherRegistrado(
  controle: FormControl<string | null>,
  registrado: string,
): void {
  const limites = controle.validator;
  controle.setValidators((campo) =>
    campo.value === registrado ? null : (limites?.(campo) ?? null),
  );
  controle.setValue(registrado);
}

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
