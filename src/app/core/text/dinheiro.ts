import { type Texto, textoDe } from './texto.ts';

/**
 * Reads an amount that was typed or pasted: "R$ 1.234,56", "1234,5", "1.234" (a thousand), "10.50". Null if it
 * is no amount.
 */
export function lerDinheiro(valor: Texto): number | null {
  if (typeof valor === 'number') return Number.isFinite(valor) ? valor : null;
  const texto = textoDe(valor)
    .replace(/R\$|\s/gi, '')
    .replace(/^[−–]/, '-');
  if (!/\d/.test(texto)) return null;
  if (COM_VIRGULA.test(texto)) return Number(texto.replaceAll('.', '').replace(',', '.'));
  return COM_PONTO.test(texto) ? Number(texto.replaceAll(',', '')) : null;
}

/**
 * Reads an amount that the back end has sent. In a text, "1.234" is a number with a decimal point, not a
 * thousand. Other texts are read as Brazilians write them.
 */
export function lerValor(valor: Texto): number | null {
  const numero = textoDe(valor).trim() ? Number(valor) : NaN;
  return Number.isFinite(numero) ? numero : lerDinheiro(valor);
}

/** Zero for an amount that didn't come. */
export function valorOuZero(valor: Texto): number {
  return lerValor(valor) ?? 0;
}

/** Finds the amount in a pasted text, such as "Total: R$ 350,00". Null if there are several. */
export function acharDinheiro(valor: Texto): number | null {
  const inteiro = lerDinheiro(valor);
  const texto = textoDe(valor);
  if (inteiro !== null || /\d\s*(%|k\b|mi)/i.test(texto)) return inteiro;
  const numeros = texto.match(/\d[\d.,]*/g) ?? [];
  return numeros.length === 1 ? lerDinheiro(numeros[0].replace(/[.,]$/, '')) : null;
}

/** Adds up in cents, so that 0.10 and 0.20 are 0.30. */
export function somar(valores: readonly (number | null)[]): number {
  return valores.reduce<number>((soma, valor) => soma + Math.round((valor ?? 0) * 100), 0) / 100;
}

const COM_VIRGULA = /^-?([1-9]\d{0,2}(\.\d{3})+|\d*)(,\d*)?$/;
const COM_PONTO = /^-?([1-9]\d{0,2}(,\d{3})+|\d*)\.\d*$/;

/** Created on first use: it takes time, and every text field loads this file. */
let reais: Intl.NumberFormat | undefined;

/**
 * "R$ 1.234,56", with a blank that doesn't break the line. If the amount is missing, "--", because that isn't
 * zero.
 */
export function formatarDinheiro(valor: Texto): string {
  const numero = lerValor(valor);
  if (numero === null) return '--';
  reais ??= new Intl.NumberFormat('pt-BR', { style: 'currency', currency: 'BRL' });
  return reais.format(numero);
}
