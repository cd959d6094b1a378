import { lerEscrito } from './dia.ts';
import { relogioDaClinica } from './relogio-da-clinica.ts';
import { type Texto, textoDe } from './texto.ts';

/**
 * Reads a date with its time: "2024-03-05T14:05:00", "05/03/2024 14:05", with or without a time zone. A day
 * without a time gives midnight on this phone. If there is no date, the result is an invalid `Date`.
 *
 * To get an object of the date library, with `format` and so on, use `lerData`.
 */
export function lerMomento(valor: Texto | Date): Date {
  if (valor instanceof Date) return valor;
  const { dia, hora, momento } = lerEscrito(textoDe(valor));
  return momento ?? new Date(`${dia}T${hora}`);
}

/**
 * Reads the time of an appointment at a clinic, to calculate with it. A text without a time zone is in the
 * clinic's time.
 *
 * To show the time, use `lerData`, which leaves such a text as it is written, or `relogioDaClinica`, which
 * gives the clinic's time of any moment.
 */
export function lerMomentoDaClinica(valor: Texto): Date {
  const { dia, hora, momento } = lerEscrito(textoDe(valor));
  if (momento) return momento;
  const emUtc = Date.parse(`${dia}T${hora}Z`);
  if (Number.isNaN(emUtc)) return new Date(NaN);
  const atraso = Date.parse(`${relogioDaClinica(new Date(emUtc)).replace(' ', 'T')}Z`) - emUtc;
  return new Date(emUtc - atraso);
}

/** Shown when the member books a time that is already over. */
export const HORARIO_PASSOU = 'Este horário já passou. Volte e escolha outro.';

/** Whether this time at the clinic is already over. False if it can't be read. */
export function jaPassou(momento: Parameters<typeof lerMomentoDaClinica>[0]): boolean {
  return +lerMomentoDaClinica(momento) < Date.now();
}

/**
 * For an event in the phone's calendar, which uses the phone's time zone. A day without a time must stay the
 * same day there, so it isn't converted.
 */
export function lerMomentoParaAgenda(valor: Texto): Date {
  const { hora } = lerEscrito(textoDe(valor));
  return /^00:00/.test(hora) ? lerMomento(valor) : lerMomentoDaClinica(valor);
}

/** The current time, as "2024-03-05T21:30:00-03:00". For the first pages, which don't load the date library. */
export function momentoLocal(): string {
  const agora = new Date();
  const atraso = agora.getTimezoneOffset();
  const relogio = new Date(agora.getTime() - atraso * 60_000).toISOString().slice(0, 19);
  const fuso = new Date(Math.abs(atraso) * 60_000).toISOString().slice(11, 16);
  return `${relogio}${atraso > 0 ? '-' : '+'}${fuso}`;
}
