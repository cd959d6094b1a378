import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { collection } from './engine.ts';

/** A measure's day, "05/03/2026", and its values. */
export type Measure = { data: string } & Record<string, string | number | null | undefined>;

const on = (offset: number, values: Omit<Measure, 'data'>): Measure => ({
  ...values,
  data: brazilian(day(offset)),
});

/** What the engine knows of a body before anybody has measured it. */
export function sexAndBirth({ person }: Member) {
  return { sexo: person.sexo === 'M' ? 1 : 2, dataNascimento: brazilian(person.dataNascimento) };
}

export const measures = {
  corpo: collection('bodies', (member) => [
    on(-40, { ...sexAndBirth(member), altura: 1.68, circunferenciaCintura: 81 }),
    on(-3, { ...sexAndBirth(member), altura: 1.68, circunferenciaCintura: 79 }),
  ]),
  peso: collection('weights', () =>
    [-27, -20, -13, -6, -4, -1].map((offset, index) =>
      on(offset, { peso: (698 - 4 * index) / 10, percentualGordura: (270 - 3 * index) / 10 }),
    ),
  ),
  bpm: collection('heartrates', () =>
    [-12, -5, -3, -1].map((offset, index) => on(offset, { bpmRepouso: String(70 - 2 * index) })),
  ),
  pressao: collection('bloodpressures', () => [
    on(-15, { pressaoSistolica: 126, pressaoDiastolica: 84 }),
    on(-5, { pressaoSistolica: 122, pressaoDiastolica: 80 }),
    on(-2, { pressaoSistolica: 118, pressaoDiastolica: 78 }),
  ]),
  sangue: collection('bloodworks', () => [
    on(-4, { colesterolTotal: 182, hdl: 58, ldl: 104, triglicerideos: 98, glicose: 89 }),
  ]),
};

/** A number as the app sends it, with a decimal comma or without. */
export function amount(value: unknown): number {
  return Number(String(value).replace(',', '.'));
}

/** One body mass index for each weighing, with the latest height. */
export function bodyMassIndexes(member: Member) {
  const height = amount(measures.corpo.of(member).findLast(({ altura }) => altura)?.altura);
  const weighings = height ? measures.peso.of(member).filter(({ peso }) => peso) : [];
  return weighings.map(({ data, peso }) => ({
    data,
    imc: (amount(peso) / height ** 2).toFixed(4).replace('.', ','),
  }));
}
