import dayjs, { type ConfigType, type Dayjs, type PluginFunc } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import utc from 'dayjs/plugin/utc';
import 'dayjs/locale/pt-br';

import { ehNenhumDia, lerEscrito } from './dia';
import { lerMomento } from './momento';
import { relogioDaClinica } from './relogio-da-clinica';

interface Pedido {
  date?: unknown;
  args?: { 1?: unknown };
  utc?: boolean;
}
type Leitor = Dayjs & { parse(pedido: Pedido): void };

/** A year, or a year with its month. The library itself reads such texts correctly. */
const ANO_E_MES = /^\d{4}(-?\d\d)?$/;

/**
 * Changes how the library reads and writes dates:
 * - Texts without a format are read as `lerMomento` does, even if they are only compared with.
 * - Dates with which back ends say "none" are invalid. The library would take the year 1 for 1901.
 * - An invalid date is written as an empty text, not as "Invalid Date".
 * - Brackets around the year leave it out if it is the current one: "DD [de] MMM( [de] YYYY)" gives "05 de
 *   dez", and for last year "05 de dez de 2025".
 */
const leitura: PluginFunc = (_, classe) => {
  const prototype = classe.prototype as Leitor;
  const { format, parse } = prototype;
  prototype.parse = function (this: Leitor, pedido) {
    const { date, args, utc } = pedido;
    if (typeof date !== 'string' || ANO_E_MES.test(date)) parse.call(this, pedido);
    else if (ehNenhumDia(date)) parse.call(this, { ...pedido, date: '' });
    else if (args?.[1] || utc) parse.call(this, pedido);
    else parse.call(this, { ...pedido, date: lerMomento(date) });
  };
  prototype.format = function (this: Dayjs, formato) {
    if (!this.isValid()) return '';
    const esteAno = this.year() === dayjs().year();
    return format.call(this, formato?.replace(/\(([^()]*YYYY)\)/, esteAno ? '' : '$1'));
  };
};

/** The date library as this app uses it: in Portuguese, with its plugins. Import it from here. */
dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);
dayjs.extend(utc);
dayjs.extend(leitura);
dayjs.locale('pt-br');

export { dayjs, type Dayjs };

/**
 * Reads a date, with the format if there is one. Invalid if the month doesn't have such a day, where the
 * library would take a day of the next month. Also invalid if the value is missing, where the library would
 * take the current time.
 */
export function lerData(valor: ConfigType, formato?: string): Dayjs {
  if (typeof valor !== 'string' || !formato) return dayjs(valor ?? null);

  const exata = dayjs(valor, formato, true);
  if (exata.isValid()) return exata;
  // The value may have fewer digits than the format asks for, or more text after them.
  const solta = dayjs(valor, formato);
  const semZeros = (texto: string) => texto.replace(/\b0+(?=\d)/g, '');
  return semZeros(valor).startsWith(semZeros(solta.format(formato))) ? solta : exata;
}

/**
 * As `lerData`, but only for showing the date, not for calculating. A text with a time zone is converted to the
 * clinic's time, wherever the phone is, because members must be there at that time.
 */
export function lerDataNaClinica(valor: ConfigType): Dayjs {
  const momento = typeof valor === 'string' ? lerEscrito(valor).momento : undefined;
  return lerData(momento ? relogioDaClinica(momento) : valor);
}

/**
 * For back ends that expect a moment in place of a day: midnight in São Paulo. Midnight on the phone could be
 * the day before there, for example in Fernando de Noronha.
 */
export function diaComFuso(dia: Dayjs | null): string | undefined {
  return dia?.format('YYYY-MM-DD[T00:00:00-03:00]');
}
