import { formatarCep } from '#core/text/cep';
import { formatarDinheiro, lerValor, somar, valorOuZero } from '#core/text/dinheiro';
import { juntar } from '#core/text/juntar';
import type { Codigo } from '#core/text/mesmo-codigo';
import { mascarar } from '#ui/controls/mascara/mascara';
import { cartaoDe } from '#ui/display/cards/paciente/paciente';
import type { EnderecoPrestador } from './reembolso';

/** The sum of several amounts, or "--" if one of them is missing. */
export function total(valores: readonly (Codigo | null | undefined)[]): string {
  const lidos = valores.map(lerValor);
  return formatarDinheiro(lidos.length && !lidos.includes(null) ? somar(lidos) : null);
}

/** An amount as a money field holds it: "1.234,50". */
export function textoDoValor(valor: Codigo | null | undefined): string {
  return mascarar(valorOuZero(valor), 'currency');
}

/** An amount as the insurer's requests carry it: "1234.5". */
export function valorDecimal(texto: string | null | undefined): string {
  return String(valorOuZero(texto));
}

/** A card's number in the groups of digits that the card of this product has. */
export function formatarCarteira(numero: string | null | undefined, produto?: 'odonto'): string {
  return cartaoDe({ codigo: numero, pessoa: {} }, produto);
}

export function comDigito(
  numero: string | null | undefined,
  digito: string | null | undefined,
): string {
  return juntar('-', numero, digito);
}

export function linhasDoEndereco(endereco: EnderecoPrestador | null | undefined): string[] {
  if (!endereco) return [];
  const { tipoLogradouro, logradouro, bairro, municipio, uf, cep } = endereco;
  return [
    // Some street names already begin with the kind of street.
    juntar(' ', !logradouro?.startsWith(tipoLogradouro ?? '') && tipoLogradouro, logradouro),
    juntar(', ', bairro, municipio, uf, formatarCep(cep)),
  ].filter(Boolean);
}
