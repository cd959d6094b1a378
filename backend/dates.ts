import { type Dia, formatarDia, somarDias } from '#core/text/dia';

/** The day in São Paulo that is so many days from today: "2026-03-05". */
export function day(offset = 0): Dia {
  const today = new Date().toLocaleDateString('sv-SE', { timeZone: 'America/Sao_Paulo' });
  return somarDias(today as Dia, offset);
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

/** The server's clock. */
export function seconds(): number {
  return Math.floor(Date.now() / 1000);
}
