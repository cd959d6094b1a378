import { createHash } from 'node:crypto';

import { seconds } from './dates.ts';

const duration = 300;

/** The token that members show with their card where they are treated. It changes every five minutes. */
export function cardToken(cardNumber: string): { token: string; duracao: number } {
  const period = Math.floor(seconds() / duration);
  const hash = createHash('sha1').update(`${cardNumber}.${period}`).digest();
  return {
    token: (hash.readUInt32BE() % 36 ** 6).toString(36).padStart(6, '0').toUpperCase(),
    duracao: duration - (seconds() % duration),
  };
}
