import { relogioDaClinica } from './relogio-da-clinica.ts';
import { type Texto, textoDe } from './texto.ts';

/**
 * A calendar day, "YYYY-MM-DD". It is no moment, so no time zone can change it. Days can be compared and sorted
 * as text.
 */
export type Dia = `${number}-${number}-${number}`;

const UM_DIA = 86_400_000;

/**
 * Reads the day from what was typed, pasted or sent: "05/03/2024", "5.3.2024", "05032024", "2024-03-05",
 * "20240305", with or without a time.
 *
 * For a `Date`, it is the day on this phone. For a text with a time zone, it is the day in São Paulo. Null if
 * there is no such day, or if the back end says "none" with it.
 */
export function lerDia(valor: Texto | Date): Dia | null {
  if (valor instanceof Date) {
    return montarDia(valor.getFullYear(), valor.getMonth() + 1, valor.getDate());
  }
  const { dia, momento } = lerEscrito(textoDe(valor));
  return momento ? (relogioDaClinica(momento).slice(0, 10) as Dia) : dia;
}

/**
 * The day and the time as they are written. `momento` is set only for a text with a time zone. But if that time
 * is midnight, the text means a whole day, not a moment: systems send days as midnight in São Paulo's time zone
 * or another one.
 */
export function lerEscrito(valor: string): { dia: Dia | null; hora: string; momento?: Date } {
  const texto = valor.trim();
  const doAno =
    /^(\d{4})([-/])(\d\d?)\2(\d\d?)(?:$|[T ])/.exec(texto) ?? /^(\d{4})()(\d\d)(\d\d)$/.exec(texto);
  const doDia =
    /^(\d\d?)([/.\-\s])(\d\d?)\2(\d{4})(?!\d)/.exec(texto) ?? /^(\d\d)()(\d\d)(\d{4})$/.exec(texto);
  const dia =
    (doAno && montarDia(+doAno[1], +doAno[3], +doAno[4])) ??
    (doDia && montarDia(+doDia[4], +doDia[3], +doDia[1]));

  const [, lida = '00:00', zona, horas, minutos = '00'] =
    /[T\s](\d\d?:\d\d(?::\d\d(?:\.\d+)?)?)(?: ?(Z|([+-]\d\d):?(\d\d)?)$)?/.exec(texto) ?? [];
  const hora = lida.replace(/^\d:/, '0$&');
  if (!dia || !zona || MEIA_NOITE.test(hora)) return { dia, hora };
  // iPhones read "-03:00" alone, neither "-0300" nor "-03".
  const momento = new Date(`${dia}T${hora}${horas ? `${horas}:${minutos}` : 'Z'}`);
  if (Number.isNaN(+momento)) return { dia, hora };
  const [diaNaClinica, horaNaClinica] = relogioDaClinica(momento).split(' ');
  return MEIA_NOITE.test(horaNaClinica)
    ? { dia: diaNaClinica as Dia, hora: horaNaClinica }
    : { dia, hora, momento };
}

const MEIA_NOITE = /^00:00(:00(\.0+)?)?$/;

/** "05/03/2024", or the empty text. */
export function formatarDia(valor: Texto | Date): string {
  return lerDia(valor)?.split('-').reverse().join('/') ?? '';
}

/** Formats a field that may hold words in place of a day, such as "NÃO HÁ". */
export function diaOuTexto(valor: Texto): string {
  const texto = textoDe(valor);
  // Leave a period as it is, and also a time that was written for people to read.
  const comMais = /[\d-] \D|^\d\d\/\d\d\/\d{4} (?!00:00)/.test(texto);
  return (!comMais && formatarDia(texto)) || (ehNenhumDia(texto) ? '' : texto);
}

/** "0001-01-01T00:00:00" or "01/01/0001": what a back end makes of a date that is missing. */
export function ehAnoUm(texto: string): boolean {
  return /^(0001-01-01|01\/01\/0001)([T ]\S*)?$/.test(texto);
}

/**
 * Whether this is a date with which back ends say "none".
 *
 * Only for showing dates. Records keep "1900-01-01" and "9999-12-31" as they came, because the app may send
 * them back: "eligible until 9999-12-31" may mean something else there than no date.
 */
export function ehNenhumDia(texto: string): boolean {
  return (
    ehAnoUm(texto) || /^(1900-01-01|01\/01\/1900|9999-12-31|31\/12\/9999)([T ]\S*)?$/.test(texto)
  );
}

/** Null if the month has no such day, or if back ends say "none" with this date. Months count from 1. */
export function montarDia(ano: number, mes: number, dia: number): Dia | null {
  const existe = ano > 1 && mes >= 1 && mes <= 12 && dia >= 1 && dia <= diasNoMes(ano, mes);
  const montado = emTexto(ano, mes, dia);
  return existe && !ehNenhumDia(montado) ? montado : null;
}

export function diasNoMes(ano: number, mes: number): number {
  if (mes === 2) return (ano % 4 === 0 && ano % 100 !== 0) || ano % 400 === 0 ? 29 : 28;
  return [4, 6, 9, 11].includes(mes) ? 30 : 31;
}

export function hoje(): Dia {
  const agora = new Date();
  return emTexto(agora.getFullYear(), agora.getMonth() + 1, agora.getDate());
}

export function somarDias(dia: Dia, dias: number): Dia {
  const data = new Date(contar(dia) * UM_DIA + dias * UM_DIA);
  return emTexto(data.getUTCFullYear(), data.getUTCMonth() + 1, data.getUTCDate());
}

/** Negative when the second day comes first. */
export function diasEntre(de: Dia, ate: Dia): number {
  return contar(ate) - contar(de);
}

/** In whole years. */
export function idade(nascimento: Dia, em = hoje()): number {
  const fezAniversario = em.slice(5) >= nascimento.slice(5);
  return Number(em.slice(0, 4)) - Number(nascimento.slice(0, 4)) - (fezAniversario ? 0 : 1);
}

/** If the date of birth is unknown, the person counts as an adult, with an adult's right to privacy. */
export function ehMaiorDeIdade(dataNascimento: Texto): boolean {
  const nascimento = lerDia(dataNascimento);
  return !nascimento || idade(nascimento) >= 18;
}

/** 0 is Sunday. */
export function diaDaSemana(dia: Dia): number {
  return new Date(contar(dia) * UM_DIA).getUTCDay();
}

function contar(dia: Dia): number {
  return Date.parse(dia) / UM_DIA;
}

function emTexto(ano: number, mes: number, dia: number): Dia {
  const dois = (n: number) => String(n).padStart(2, '0');
  return `${String(ano).padStart(4, '0')}-${dois(mes)}-${dois(dia)}` as Dia;
}
