import { formatarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { acharDinheiro } from '#core/text/dinheiro';
import { ehCnpj, lerDocumento } from '#core/text/documento';
import { digitosTelefone } from '#core/text/telefone';

/*
 * A phone number is never cut to the length of its pattern: what is left of "+55 11 98765-4321" would be
 * somebody else's number.
 */

/** A mask as a record, the way the back end sends it too. */
export interface ConfigMascara {
  /** A pattern: each 9 or 0 stands for a digit, all other characters are separators. */
  mask?: string;
  /** The longest text. If the pattern is shorter, the digits after it follow without separators. */
  len?: number;
  /**
   * An amount of money: thousands are separated by points, and `decimal` digits follow the comma (2 if not
   * set).
   */
  money?: boolean;
  decimal?: number;
  /** A phone number with its area code. */
  phone?: boolean;
  /** A CPF or a CNPJ. From the twelfth digit or the first letter on it is a CNPJ. */
  person?: boolean;
}

/**
 * A pattern ("99999-999"); a name: "ddd" and "notddd" (phone with and without area code), "person", "currency";
 * a record; or a function that returns the masked text.
 */
export type Mascara = string | ConfigMascara | ((texto: string, digitando?: boolean) => string);

const DATA = /^(99|00)\/\1\/\1{2}$/;
/** Patterns that begin with two digits for a day, a month or an hour. */
const PARES = /^(99|00)[/:]/;
const CPF = '999.999.999-99';
const CNPJ = '99.999.999/9999-99';

/**
 * The text in the form of the mask. A text that is being typed is read digit by digit; a whole one
 * (pasted, filled in by the phone, set by the page) for what it means: "1234,5" is 1.234,50.
 */
export function mascarar(texto: string | number, mascara: Mascara, digitando = false): string {
  if (typeof mascara === 'function') return mascara(String(texto), digitando);
  const config = lerMascara(mascara);
  const { mask, len, money, decimal = 2, phone, person } = config;
  if (phone || mask?.startsWith('(99) 9999')) return telefone(String(texto), digitando);
  if (mask === 'notddd' || mask === '99999-9999') return telefoneSemDdd(String(texto), digitando);
  if (person) {
    const documento = lerDocumento(texto, digitando);
    return preencher(documento, ehCnpj(documento) ? CNPJ : CPF);
  }
  if (mask === CNPJ) return preencher(lerDocumento(texto, digitando), CNPJ);
  if (money) return dinheiro(texto, decimal, len, digitando);
  // Read "5/3/1990" and "1990-03-05" as dates: their digits alone lack zeros, or stand in another order.
  const dia = !digitando && mask && DATA.test(mask) && formatarDia(String(texto));
  const escrito = mask && PARES.test(mask) ? completarPares(String(texto), digitando) : texto;
  const numero = digitos(dia || escrito);
  const resultado = mask ? preencher(numero, mask, (len ?? 0) > mask.length) : numero;
  return len ? resultado.slice(0, len) : resultado;
}

export function ehDinheiro(mascara: Mascara): boolean {
  return typeof mascara !== 'function' && !!lerMascara(mascara).money;
}

function lerMascara(mascara: string | ConfigMascara): ConfigMascara {
  if (typeof mascara !== 'string') return mascara;
  if (mascara === 'ddd') return { phone: true };
  if (mascara === 'person') return { person: true };
  if (mascara === 'currency') return { money: true };
  return { mask: mascara };
}

/**
 * Adds the missing zero to a single digit before a separator: "5/" becomes "05/". While the member types, only
 * at the end of the text.
 */
function completarPares(texto: string, digitando: boolean): string {
  return texto.replace(digitando ? /(^|\D)(\d)(?=\D$)/ : /(^|\D)(\d)(?=\D)/g, '$10$2');
}

/**
 * Puts the digits into the pattern. A separator is added only together with the digit after it: at the end of
 * the text it would come back each time that the member deletes it.
 */
function preencher(numero: string, padrao: string, comResto = false): string {
  let texto = '';
  let posicao = 0;
  for (const lugar of padrao) {
    if (posicao === numero.length) return texto;
    texto += /[09]/.test(lugar) ? numero[posicao++] : lugar;
  }
  return comResto ? texto + numero.slice(posicao) : texto;
}

function telefone(texto: string, digitando: boolean): string {
  const internacional = texto.trim().startsWith('+');
  // A complete mobile number with area code 55. Ignore further digits: with one more, "55" would be read as the
  // country code, and the rest as somebody else's number.
  const completo = digitando && !internacional && /^559\d{8}/.exec(digitos(texto));
  const numero = completo ? completo[0] : digitosTelefone(texto);
  // Keep "+" until the number is complete: only then "+55" or a zero can be removed.
  if (internacional && numero === digitos(texto)) return `+${numero.slice(0, 15)}`;
  if (/^0[3589]00/.test(numero)) return preencher(numero, '9999 999 9999');
  const maximo = !digitando || /^(0|55[1-8])/.test(numero) ? 15 : 11;
  const padrao = numero.length > 10 ? '(99) 99999-9999' : '(99) 9999-9999';
  return preencher(numero.slice(0, maximo), padrao, true);
}

function telefoneSemDdd(texto: string, digitando: boolean): string {
  let numero = digitosTelefone(texto);
  if (numero.length > 9 && !digitando) numero = numero.slice(2);
  return preencher(numero, numero.length > 8 ? '99999-9999' : '9999-9999');
}

function dinheiro(
  texto: string | number,
  decimais: number,
  maximo = Infinity,
  digitando = false,
): string {
  const valor = digitando ? null : acharDinheiro(texto);
  // A pasted or filled-in text that isn't an amount empties the field. Its digits must not become an amount.
  if (valor === null && !digitando) return '';
  const centavos = digitos(valor?.toFixed(decimais) ?? texto);
  // The member has deleted the last digit: only the zeros of the decimals are left.
  if (!centavos || (digitando && centavos === '0'.repeat(decimais))) return '';
  const numero = centavos.replace(/^0+/, '').padStart(decimais + 1, '0');
  const inteiro = numero.slice(0, numero.length - decimais).replace(/\B(?=(\d{3})+$)/g, '.');
  const resultado = decimais ? `${inteiro},${numero.slice(-decimais)}` : inteiro;
  if (resultado.length <= maximo) return resultado;
  return digitando ? dinheiro(numero.slice(0, -1), decimais, maximo, true) : '';
}
