import { formatarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { acharDinheiro } from '#core/text/dinheiro';
import { ehCnpj, lerDocumento } from '#core/text/documento';
import { digitosTelefone } from '#core/text/telefone';

/*
 * A phone number is never cut to the length of its pattern: what is left of "+55 11 98765-4321" or of
 * a mobile number in the field for the other phone would be somebody else's.
 */

/** A mask as a record, the way the back end sends it too. */
export interface ConfigMascara {
  /** Each 9 or 0 is a digit, all else stands between the digits. */
  mask?: string;
  /** The longest text. Beyond the pattern the digits follow as they are. */
  len?: number;
  /** Thousands with points, and as many decimals (2 unless `decimal` says otherwise). */
  money?: boolean;
  decimal?: number;
  /** With area code. */
  phone?: boolean;
  /** CPF or, from the twelfth digit or the first letter on, CNPJ. */
  person?: boolean;
}

/**
 * A pattern; a name: "ddd" and "notddd" (phone with and without area code), "person", "currency"; a
 * record; or a function that gives back the text as it should be.
 */
export type Mascara = string | ConfigMascara | ((texto: string, digitando?: boolean) => string);

const DATA = /^(99|00)\/\1\/\1{2}$/;
/** Days, months and hours. */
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
  // "5/3/1990" and "1990-03-05" are whole days, whose zeros and order the digits alone don't tell.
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

/** What separates ends a pair of one digit: "5/" is the fifth. While one types, only at the end. */
function completarPares(texto: string, digitando: boolean): string {
  return texto.replace(digitando ? /(^|\D)(\d)(?=\D$)/ : /(^|\D)(\d)(?=\D)/g, '$10$2');
}

/** What separates comes with the digit after it, so that it never stands in the way of deleting. */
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
  // Area code 55 and a whole mobile number: one key too many must not make it somebody else's.
  const completo = digitando && !internacional && /^559\d{8}/.exec(digitos(texto));
  const numero = completo ? completo[0] : digitosTelefone(texto);
  // Until the number is whole nobody knows whether "+55" or the zero belongs to it.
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
  // A whole text that is no amount must not become one from its digits.
  if (valor === null && !digitando) return '';
  const centavos = digitos(valor?.toFixed(decimais) ?? texto);
  // What is left when the last digit was deleted.
  if (!centavos || (digitando && centavos === '0'.repeat(decimais))) return '';
  const numero = centavos.replace(/^0+/, '').padStart(decimais + 1, '0');
  const inteiro = numero.slice(0, numero.length - decimais).replace(/\B(?=(\d{3})+$)/g, '.');
  const resultado = decimais ? `${inteiro},${numero.slice(-decimais)}` : inteiro;
  if (resultado.length <= maximo) return resultado;
  return digitando ? dinheiro(numero.slice(0, -1), decimais, maximo, true) : '';
}
