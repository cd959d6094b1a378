import { type Dia, diasEntre } from '#core/text/dia';
import { perMember } from '../api.ts';
import { day } from '../dates.ts';
import type { Member } from '../members.ts';
import { amount, bodyMassIndexes } from './body.ts';

export type Answers = Record<string, string | number | null>;
export type Questionnaire = 'initial' | 'habits' | 'feelings' | 'family';

/** What each member has answered last, and when: "05/03/2026 14:30:00". */
export const answered = perMember(
  (): Partial<Record<Questionnaire, { answers: Answers; at: string }>> => ({}),
);

/** How far the answers, each from 0 to 1, lie from the middle: a number from -100 to 100. */
function lean(...answers: unknown[]): number {
  const given = answers.filter((answer) => answer != null).map(amount);
  const sum = given.reduce((total, value) => total + value - 0.5, 0);
  return given.length ? (200 * sum) / given.length : 0;
}

/** The health score of a day. It rises slowly, and today's follows what the member has saved. */
export function scoreOn(member: Member, date: Dia) {
  const ago = Math.abs(diasEntre(date, day()));
  const wave = (base: number, phase: number) =>
    base + (member.id % 7) * 6 - Math.min(ago, 40) + 18 * Math.sin(ago + phase);
  const { habits, feelings, initial } = ago ? {} : answered(member);
  const index = amount(bodyMassIndexes(member).at(-1)?.imc ?? 24);

  const round = (score: number) => Math.round(Math.min(1000, Math.max(1, score)));
  const subPontuacao = {
    atividade: round(wave(690, 1)),
    sono: round(wave(620, 2) + lean(initial?.answers.qualidadeSono)),
    nutricao: round(
      wave(600, 3) + lean(habits?.answers.frutasVerduras, habits?.answers.comidaCaseira),
    ),
    stress: round(wave(580, 4) - lean(initial?.answers.ansiedade)),
  };
  const estiloVida = round(Object.values(subPontuacao).reduce((a, b) => a + b) / 4);
  const corpo = round(wave(720, 5) - (ago ? 20 : Math.min(300, 12 * Math.abs(index - 22.5))));
  const sentimentos = round(wave(630, 6) + lean(...Object.values(feelings?.answers ?? {})));
  const pontuacao = round((estiloVida + corpo + sentimentos) / 3);
  return { data: date, pontuacao, corpo, estiloVida, sentimentos, subPontuacao };
}
