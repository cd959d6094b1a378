import { formatarCep } from '#core/text/cep';
import { digitos } from '#core/text/digitos';

/** The words for the health line's "T" and "D". */
export function rotuloDoTipo(tipo: string | null | undefined): string {
  return { t: 'Titular', d: 'Dependente' }[tipo?.toLowerCase() ?? ''] ?? 'Beneficiário';
}

/** A postcode with the zeros that it has lost, and its hyphen; empty for "0", which stands for none. */
export function cepCompleto(cep: string | number | null | undefined): string {
  return Number(digitos(cep)) ? formatarCep(digitos(cep).padStart(8, '0')) : '';
}

/** The area code, which old records may lack, and the rest. */
export function separarDdd(telefone: string | null | undefined): [ddd: string, numero: string] {
  const numero = digitos(telefone);
  const ddd = numero.length < 10 ? 0 : 2;
  return [numero.slice(0, ddd), numero.slice(ddd)];
}
