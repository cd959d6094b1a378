import { type Dia, diaDaSemana } from '#core/text/dia';
import { day, now } from '../dates.ts';

const hours = [
  '08:00',
  '08:40',
  '09:20',
  '10:30',
  '11:10',
  '13:30',
  '14:10',
  '15:00',
  '16:20',
  '17:40',
];

/** The days on which appointments can be booked, from today on. */
export function comingDays(): Dia[] {
  return Array.from({ length: 50 }, (_, offset) => day(offset));
}

/**
 * The times on a day at which a professional attends, without those that are over. Each professional has a week
 * of their own.
 */
export function workingTimes(person: number, on: Dia): string[] {
  const weekday = diaDaSemana(on);
  if (weekday === 0 || weekday === (person % 6) + 1) return [];
  const present = now();
  return hours
    .filter((_, index) => (index + person + weekday) % 3 !== 0)
    .map((hour) => `${on}T${hour}:00`)
    .filter((time) => time > present);
}
