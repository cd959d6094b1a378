import { lerData } from '#core/text/dayjs';
import { type Dia, lerDia } from '#core/text/dia';
import type { DiaDaAgenda, HorarioAgenda } from './agendamento';

type Agenda = readonly DiaDaAgenda[] | null | undefined;

/** The days that have a free time, each once. */
export function diasLivres(agenda: Agenda): Dia[] {
  const dias = (agenda ?? []).flatMap(({ datAtendimento, listaHorarios }) =>
    listaHorarios.length ? (lerDia(datAtendimento) ?? []) : [],
  );
  return [...new Set(dias)];
}

export function horariosDoDia(agenda: Agenda, dia: Dia | undefined): HorarioAgenda[] {
  return (agenda ?? []).flatMap(({ datAtendimento, listaHorarios }) =>
    lerDia(datAtendimento) === dia ? listaHorarios : [],
  );
}

export function ehDeManha({ horAtendimento }: HorarioAgenda): boolean {
  return lerData(horAtendimento).hour() < 12;
}
