import { formatarCep } from '#core/text/cep';
import { digitos } from '#core/text/digitos';

/** The words for the codes "T" and "D" of the health line. */
export function rotuloDoTipo(tipo: string | null | undefined): string {
  return { t: 'Titular', d: 'Dependente' }[tipo?.toLowerCase() ?? ''] ?? 'Beneficiário';
}

/**
 * Formats a postcode, and adds the zeros that it has lost in front. Empty for "0", which means that there is
 * none.
 */
export function cepCompleto(cep: string | number | null | undefined): string {
  return Number(digitos(cep)) ? formatarCep(digitos(cep).padStart(8, '0')) : '';
}

/** Splits a phone number into its area code and the rest. Old records may lack the area code. */
export function separarDdd(telefone: string | null | undefined): [ddd: string, numero: string] {
  const numero = digitos(telefone);
  const ddd = numero.length < 10 ? 0 : 2;
  return [numero.slice(0, ddd), numero.slice(ddd)];
}
