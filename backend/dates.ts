import { type Dia, formatarDia, somarDias } from '#core/text/dia';
import { relogioDaClinica } from '#core/text/relogio-da-clinica';

/** The time in São Paulo: "2026-03-05T14:30:00". */
export function now(): string {
  return relogioDaClinica(new Date()).replace(' ', 'T');
}

/** The day in São Paulo that is so many days from today: "2026-03-05". */
export function day(offset = 0): Dia {
  return somarDias(now().slice(0, 10) as Dia, offset);
}

/** A time on the day that is so many days from today: "2026-03-05T14:30:00". */
export function moment(offset: number, time = '09:00'): string {
  return `${day(offset)}T${time}:00`;
}

/** The birth date of somebody who is that old, and stays so for some months. */
export function bornYearsAgo(years: number): Dia {
  return day(-Math.round(years * 365.25) - 120);
}

/** "05/03/2026" */
export const brazilian = formatarDia;

/** The server's time, in seconds since 1970. */
export function seconds(): number {
  return Math.floor(Date.now() / 1000);
}
