import { createHash } from 'node:crypto';

import { seconds } from './dates.ts';

const duration = 300;

/** Shown to whoever attends: it changes every five minutes. */
export function cardToken(cardNumber: string): { token: string; duracao: number } {
  const period = Math.floor(seconds() / duration);
  const hash = createHash('sha1').update(`${cardNumber}.${period}`).digest();
  return {
    token: String(hash.readUInt32BE() % 1_000_000).padStart(6, '0'),
    duracao: duration - (seconds() % duration),
  };
}
