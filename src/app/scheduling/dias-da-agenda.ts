import { lerDataNaClinica } from '#core/text/dayjs';
import { type Dia, lerDia } from '#core/text/dia';
import { jaPassou } from '#core/text/momento';
import type { DiaDaAgenda, HorarioAgenda } from './agendamento';

type Agenda = readonly DiaDaAgenda[] | null | undefined;

/** The days with at least one free time, without duplicates. */
export function diasLivres(agenda: Agenda): Dia[] {
  const dias = (agenda ?? []).flatMap((dia) =>
    horariosDe(dia).length ? (lerDia(dia.datAtendimento) ?? []) : [],
  );
  return [...new Set(dias)];
}

export function horariosDoDia(agenda: Agenda, dia: Dia | undefined): HorarioAgenda[] {
  return (agenda ?? []).flatMap((um) => (lerDia(um.datAtendimento) === dia ? horariosDe(um) : []));
}

/** Leaves out entries without a time, and times that have passed while the app was in the background. */
function horariosDe({ listaHorarios }: DiaDaAgenda): HorarioAgenda[] {
  return (listaHorarios ?? []).filter(
    ({ horAtendimento }) => horAtendimento && !jaPassou(horAtendimento),
  );
}

export function ehDeManha({ horAtendimento }: HorarioAgenda): boolean {
  return lerDataNaClinica(horAtendimento).hour() < 12;
}
