/*
 * Builds the insurer's time slots and bookings in the shape that the scheduling pages read. A
 * booking takes its identifiers from slot(), so a professional's booking and free slot at the same
 * time carry the same number and can be matched. firstBookings puts both to use: it looks up a
 * fitting professional for each of a few fixed entries and books the holder with them.
 */
import { TipoConsulta } from '../../src/app/scheduling/tipo-consulta.ts';
import type {
  Agendamento,
  Especialidade,
  HorarioAgenda,
  StatusAgendamento,
} from '../../src/app/scheduling/agendamento.ts';
import { moment } from '../dates.ts';
import type { Card } from '../people/records.ts';
import { type Staff, placeOf, staff, typeOf } from './insurer-staff.ts';

const status = (
  valor: number,
  nome: string,
  icon: string,
  textColor: string,
  backgroundColor: string,
): StatusAgendamento => ({
  valor,
  nome,
  icon: `fal fa-${icon}`,
  textColor,
  backgroundColor,
});

export const statuses = {
  booked: status(1, 'Agendado', 'calendar-check', '#0b3f9c', '#e0ebff'),
  confirmed: status(2, 'Confirmado', 'check', '#11603f', '#d9f2e4'),
  done: status(3, 'Realizado', 'check-circle', '#11603f', '#d9f2e4'),
  waiting: status(4, 'Aguardando liberação', 'clock', '#5f4307', '#ffeec2'),
  cancelled: status(6, 'Cancelado', 'ban', '#a81e1e', '#ffe4e1'),
};

export function inStatus({ valor, nome }: StatusAgendamento) {
  return { codStatusHorario: valor, desStatus: nome };
}

/**
 * The code is a number and the digits are text, so the plus joins them instead of adding. Code
 * 4900 followed by ten digits of time gives fourteen digits, which a number still holds exactly.
 * The kind is not part of it: the same professional and time give the same idHorario for each
 * kind.
 */
export function slot({ profissional }: Staff, time: string, kind: number): HorarioAgenda {
  // The professional's code, then the time as "yyMMddHHmm".
  const idHorario = Number(profissional.codProfissional + time.replace(/\D/g, '').slice(2, 12));
  return {
    idHorario,
    idProgramacao: profissional.codProfissional,
    horAtendimento: time,
    codTipoAgendamento: 1,
    codTipoAtendimento: kind,
    numPrecoAtendimento: 0,
    desTipoHorario: 'Normal',
    desCodigoHorarioIntegracao: `H${idHorario}`,
    desCodigoIntegracaoInterno: `I${idHorario}`,
  };
}

/**
 * The kind of professional follows from the specialty, not from the person. A place is given just
 * for a ConsultaMedica, so the other kinds leave local undefined.
 */
export function booking(
  card: Card,
  who: Staff,
  especialidade: Especialidade,
  time: string,
  kind: number,
  state: StatusAgendamento,
): Agendamento {
  const { idHorario, desCodigoHorarioIntegracao } = slot(who, time, kind);
  return {
    idHorario,
    desCodigoHorarioIntegracao,
    horAtendimento: time,
    datAtendimento: `${time.slice(0, 10)}T00:00:00`,
    ...inStatus(state),
    tipoAtendimento: { codTipoAtendimento: kind, desTipoAtendimento: 'Consulta' },
    especialidade,
    profissional: who.profissional,
    tipoProfissional: typeOf(especialidade),
    local: kind === TipoConsulta.ConsultaMedica ? placeOf(who) : undefined,
    pessoa: { desNomePessoa: card.person.nome },
    desCarteiraConvenio: card.numero,
  };
}

/** The bookings that a holder has from the start: some are over, others still to come. */
export function firstBookings(holder: Card): Agendamento[] {
  const { ConsultaMedica, Telessaude } = TipoConsulta;
  // Each entry needs a specialty code that somebody in staff offers for that kind of appointment.
  // The days count from today, so the mix of past and coming bookings holds whenever this runs.
  const seeds = [
    [3201, moment(0, '23:30'), Telessaude, statuses.confirmed],
    [301, moment(4, '09:50'), ConsultaMedica, statuses.booked],
    [402, moment(17, '15:30'), ConsultaMedica, statuses.booked],
    [4500, moment(-23, '10:00'), ConsultaMedica, statuses.done],
    [2531, moment(-41, '18:00'), Telessaude, statuses.cancelled],
  ] as const;
  // Several professionals may offer the same specialty, and slice(0, 1) keeps the first in the
  // order of staff. If nobody fits, the entry is left out without an error, so a holder can have
  // fewer than five bookings.
  return seeds.flatMap(([code, time, kind, state]) =>
    staff
      .filter(({ kinds }) => kinds.includes(kind))
      .flatMap((who) =>
        who.specialties
          .filter(({ codEspecialidade }) => codEspecialidade === code)
          .map((specialty) => booking(holder, who, specialty, time, kind, state)),
      )
      .slice(0, 1),
  );
}
