import { day } from '../dates.ts';

let issued = 0;

/** A protocol number as the regulator wants it: the operator, the day, and a running number. */
export function newProtocol(offset = 0, number = 4100 + ++issued): string {
  return `300764${day(offset).replaceAll('-', '')}${String(number).padStart(6, '0')}`;
}
