import type { AbstractControl } from '@angular/forms';

import { digitosCep } from './cep';

/** An address as its record or its last postcode had it. */
export type EnderecoTrazido = Partial<Record<string, unknown>> & { cep?: string | null };

/**
 * Writes into an address what its postcode knows, and gives back what the form then holds without the
 * member having typed it: `this.trazido = preencherPeloCep(this.form.controls, achado, this.trazido)`.
 *
 * What the record or the last postcode had brought goes with it, the house number too. What was typed
 * since stays: a town with one postcode knows no street.
 */
export function preencherPeloCep<Achado extends { cep: string | null }>(
  campos: Record<keyof Achado, AbstractControl>,
  achado: Achado,
  trazido: EnderecoTrazido,
): EnderecoTrazido {
  const { cep, ...resto } = achado;
  const mesmo = digitosCep(cep) === digitosCep(trazido.cep);
  const novo: EnderecoTrazido = mesmo ? { ...trazido } : { cep };
  for (const [nome, valor] of Object.entries(resto)) {
    const campo = campos[nome as keyof Achado];
    if (valor) {
      campo.setValue(valor);
      novo[nome] = valor;
    } else if (!mesmo && campo.value === trazido[nome]) campo.setValue('');
  }
  return novo;
}
