/*
 * Finds doctors by code and lists their free times as slots for the app. A doctor found by
 * findDoctor goes into slotsOf, which takes the hours from workingTimes and names each slot
 * through slotCode, so the same doctor and time give the same code again.
 */
import type { Dia } from '#core/text/dia';
import type { HorarioTeleconsulta } from '../../src/app/teleconsultation/wizard/models/escolhas.ts';
import { providers } from '../content/network.ts';
import { doctors } from '../content/teleconsultation.ts';
import { workingTimes } from './free-times.ts';

export interface Doctor {
  codigo: string;
  nome: string;
  especialidadeCodigo?: string;
  especialidadeDescricao?: string;
  unit?: (typeof doctors)[number]['unit'];
}

/**
 * Finds a doctor of the units, or one of the provider guide, which knows its doctors by their number in the
 * council.
 */
export function findDoctor(code: unknown): Doctor | undefined {
  // Entries without a council number are skipped. A doctor of the units wins over a guide entry
  // with the same code.
  const inGuide = providers.find(({ crm }) => crm && String(crm) === String(code));
  return (
    doctors.find(({ codigo }) => codigo === String(code)) ??
    (inGuide && { codigo: String(code), nome: inGuide.nome })
  );
}

export function slotCode(doctor: Doctor, time: string): string {
  // The first twelve digits of the time reach to the minute, so the seconds are left out.
  return `${doctor.codigo}-${time.replace(/\D/g, '').slice(0, 12)}`;
}

export function slotsOf(doctor: Doctor, on: Dia, inPerson: boolean): HorarioTeleconsulta[] {
  // The numeric code sets the doctor's week; one that does not start with a number counts as 0.
  // slice(11) cuts off the day and the 'T', leaving '08:40:00'.
  return workingTimes(parseInt(doctor.codigo) || 0, on).map((time) => ({
    horaAgenda: time.slice(11),
    codigo: slotCode(doctor, time),
    agendaSistemaExternoId: doctor.codigo,
    idLocalAtendimento: doctor.unit?.codigo,
    medicoNome: doctor.nome,
    medicoCodigo: doctor.codigo,
    especialidadeDescricao: doctor.especialidadeDescricao ?? 'Consulta',
    presencial: inPerson ? 'Presencial' : 'Online',
    profissionalId: doctor.codigo,
    profissionalNumero: doctor.codigo,
    codigoConselhoProfissional: 'CRM',
    numeroConselhoProfissional: `10${doctor.codigo}`,
    ufConselhoProfissional: 'SP',
  }));
}
