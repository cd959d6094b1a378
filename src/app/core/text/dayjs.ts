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

/** A year with its month, which the library reads itself. */
const ANO_E_MES = /^\d{4}(-?\d\d)?$/;

/**
 * Texts without a format are read as `lerMomento` does, also those that are only compared with. The
 * days that stand for none are no dates, though the library takes the year 1 for 1901; and nobody reads
 * "Invalid Date". A format may leave out this year: "DD [de] MMM( [de] YYYY)" gives "05 de dez", and of
 * last year "05 de dez de 2025".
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
 * The moment in a value, read with the format when there is one. A day that the month doesn't have is
 * invalid, not a day of the next month. What didn't come is invalid too, where the library takes it for
 * now.
 */
export function lerData(valor: ConfigType, formato?: string): Dayjs {
  if (typeof valor !== 'string' || !formato) return dayjs(valor ?? null);

  const exata = dayjs(valor, formato, true);
  if (exata.isValid()) return exata;
  // Digits may be missing, or more may follow than the format asks for.
  const solta = dayjs(valor, formato);
  const semZeros = (texto: string) => texto.replace(/\b0+(?=\d)/g, '');
  return semZeros(valor).startsWith(semZeros(solta.format(formato))) ? solta : exata;
}

/**
 * As `lerData`, to be shown, never to count with: what came with its time zone has the clinic's time, by
 * which people must be there, wherever the phone is.
 */
export function lerDataNaClinica(valor: ConfigType): Dayjs {
  const momento = typeof valor === 'string' ? lerEscrito(valor).momento : undefined;
  return lerData(momento ? relogioDaClinica(momento) : valor);
}

/**
 * A day for back ends that take a moment in its place: its midnight in São Paulo. That of a phone further
 * east, in Fernando de Noronha already, is still the day before there.
 */
export function diaComFuso(dia: Dayjs | null): string | undefined {
  return dia?.format('YYYY-MM-DD[T00:00:00-03:00]');
}
