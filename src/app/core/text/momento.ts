import { lerEscrito } from './dia.ts';
import { relogioDaClinica } from './relogio-da-clinica.ts';
import { type Texto, textoDe } from './texto.ts';

/**
 * The moment in what was sent: "2024-03-05T14:05:00", "05/03/2024 14:05", with or without a time zone.
 * A whole day is its midnight here. An invalid date when there is none. For `format` and the other
 * tools of the date library, `lerData` reads the same.
 */
export function lerMomento(valor: Texto | Date): Date {
  if (valor instanceof Date) return valor;
  const { dia, hora, momento } = lerEscrito(textoDe(valor));
  return momento ?? new Date(`${dia}T${hora}`);
}

/**
 * The moment at which something happens at a clinic, to count with: a text without a time zone is its
 * clock's. To show it, `lerData` leaves such a text as it is written, and `relogioDaClinica` says the
 * clinic's time of any moment.
 */
export function lerMomentoDaClinica(valor: Texto): Date {
  const { dia, hora, momento } = lerEscrito(textoDe(valor));
  if (momento) return momento;
  const emUtc = Date.parse(`${dia}T${hora}Z`);
  if (Number.isNaN(emUtc)) return new Date(NaN);
  const atraso = Date.parse(`${relogioDaClinica(new Date(emUtc)).replace(' ', 'T')}Z`) - emUtc;
  return new Date(emUtc - atraso);
}

/** What whoever books hears of a time that has gone by. */
export const HORARIO_PASSOU = 'Este horário já passou. Volte e escolha outro.';

/** Whether the clinic's time lies behind. What can't be read doesn't. */
export function jaPassou(momento: Parameters<typeof lerMomentoDaClinica>[0]): boolean {
  return +lerMomentoDaClinica(momento) < Date.now();
}

/** For the phone's calendar, which shows its own time: a day without a time stays that day there. */
export function lerMomentoParaAgenda(valor: Texto): Date {
  const { hora } = lerEscrito(textoDe(valor));
  return /^00:00/.test(hora) ? lerMomento(valor) : lerMomentoDaClinica(valor);
}

/** Now, as "2024-03-05T21:30:00-03:00", for the first screens, which load no date library. */
export function momentoLocal(): string {
  const agora = new Date();
  const atraso = agora.getTimezoneOffset();
  const relogio = new Date(agora.getTime() - atraso * 60_000).toISOString().slice(0, 19);
  const fuso = new Date(Math.abs(atraso) * 60_000).toISOString().slice(11, 16);
  return `${relogio}${atraso > 0 ? '-' : '+'}${fuso}`;
}
