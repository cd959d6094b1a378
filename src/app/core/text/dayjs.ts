import dayjs, { type ConfigType, type Dayjs, type PluginFunc } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import utc from 'dayjs/plugin/utc';
import 'dayjs/locale/pt-br';

import { ehAnoUm } from './dia';
import { lerMomento } from './momento';

type Leitor = Dayjs & { parse(pedido: { date?: unknown }): void };

/** The year 1, which the library takes for 1901, is no date; and nobody reads "Invalid Date". */
const semData: PluginFunc = (_, classe) => {
  const prototype = classe.prototype as Leitor;
  const { format, parse } = prototype;
  prototype.parse = function (this: Leitor, pedido) {
    const nenhuma = typeof pedido.date === 'string' && ehAnoUm(pedido.date);
    parse.call(this, nenhuma ? { ...pedido, date: '' } : pedido);
  };
  prototype.format = function (this: Dayjs, formato) {
    return this.isValid() ? format.call(this, formato) : '';
  };
};

/** The date library as this app uses it: in Portuguese, with its plugins. Import it from here. */
dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);
dayjs.extend(utc);
dayjs.extend(semData);
dayjs.locale('pt-br');

export { dayjs, type Dayjs };

/**
 * The moment in a value, read with the format when there is one, otherwise as `lerMomento` does. A day
 * that the month doesn't have is invalid, not a day of the next month; "05/03/2024" is in March. What
 * didn't come is invalid too, where the library takes it for now.
 */
export function lerData(valor: ConfigType, formato?: string): Dayjs {
  if (typeof valor !== 'string') return dayjs(valor ?? null);
  if (!formato) return dayjs(ANO_E_MES.test(valor) ? valor : lerMomento(valor));

  const exata = dayjs(valor, formato, true);
  if (exata.isValid()) return exata;
  // Digits may be missing, or more may follow than the format asks for.
  const solta = dayjs(valor, formato);
  const semZeros = (texto: string) => texto.replace(/\b0+(?=\d)/g, '');
  return semZeros(valor).startsWith(semZeros(solta.format(formato))) ? solta : exata;
}

const ANO_E_MES = /^\d{4}(-?\d\d)?$/;
