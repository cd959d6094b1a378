/*
 * Derives a card's past visits from its number alone, so the same card gets the same visits, moved
 * along with the current day. A handful of fixed templates are dealt out in turn, and each copy
 * receives a guide number, a provider code, a date and the card itself. Other code here reads
 * those visits for their cost, cuts lists into pages, or finds the plan and card that the request
 * headers point to. Nothing is stored between calls.
 */
import type { Dia } from '#core/text/dia';
import { Refusal } from '../../api.ts';
import { day } from '../../dates.ts';
import { type Member, cardsOf, selectedContract } from '../../members.ts';
import type { Card, Contract } from '../../people/records.ts';

/**
 * The templates below refer to these entries through `kind`, so a code may not change here alone.
 * No template uses code 4.
 */
export const kindsOfCare = [
  { codigo: 1, descricao: 'Consulta' },
  { codigo: 2, descricao: 'Exame' },
  { codigo: 3, descricao: 'Urgência/Emergência' },
  { codigo: 4, descricao: 'Internação' },
];

/**
 * Order matters: a visit's provider code comes from the place of its template, 3101 for the first
 * and 3105 for the last. A new template anywhere but at the end gives existing providers other
 * codes, and any change of the count reshuffles which card gets which visit.
 */
const visits = [
  {
    kind: 1,
    specialty: 'Cardiologia',
    provider: 'Clínica do Coração',
    doctor: 'Helena Duarte',
    services: [{ code: '10101012', name: 'Consulta em consultório', amount: 180 }],
  },
  {
    kind: 2,
    specialty: 'Patologia Clínica',
    provider: 'Laboratório Boa Vista',
    doctor: null,
    services: [
      { code: '40304361', name: 'Hemograma completo', amount: 32 },
      { code: '40302040', name: 'Glicose em jejum', amount: 16 },
    ],
  },
  {
    kind: 1,
    specialty: 'Oftalmologia',
    provider: 'Instituto da Visão',
    doctor: 'Marcos Vieira',
    services: [{ code: '10101012', name: 'Consulta em consultório', amount: 165 }],
  },
  {
    kind: 3,
    specialty: null,
    provider: 'Hospital Santa Clara',
    doctor: 'Renata Farias',
    services: [{ code: '10101039', name: 'Consulta em pronto-socorro', amount: 240 }],
  },
  {
    kind: 2,
    specialty: 'Radiologia',
    provider: 'Centro Diagnóstico Aurora',
    doctor: null,
    services: [{ code: '40901122', name: 'Ultrassonografia de abdome total', amount: 241.5 }],
  },
];

/**
 * The emergency visit has a null specialty, which becomes an empty array and so vanishes in the
 * flattening. Duplicates are not removed, so a second template with the same specialty would list
 * it twice.
 */
export const specialties = visits.flatMap(({ specialty }) => specialty ?? []).sort();

/**
 * The template part is copied shallowly, so visits from one template share a single `services`
 * array. Changing it in one visit would change it in the others.
 */
export type Visit = (typeof visits)[number] & {
  /**
   * Six digits of the card number followed by a counter that falls from 90. The longest list ends
   * at 77, so the counter keeps two digits and no guide repeats within a card.
   */
  guide: string;
  providerCode: string;
  date: Dia;
  card: Card;
};

/**
 * The visits that a card was used for, about one a month, the newest first: fourteen for the holder, and fewer
 * for the others.
 */
export function careOf(card: Card): Visit[] {
  // The two digits before the last one tell the persons on a plan apart, and 00 is the holder.
  // They also shift the templates and dates: for 01 the first visit uses the second template and
  // lies 9 days back, the next 67 days back. The holder starts 6 days back and goes on in steps of
  // 27.
  const place = Number(card.numero.slice(-3, -1));
  return Array.from({ length: place ? 5 : 14 }, (_, index) => {
    const which = (index + place) % visits.length;
    return {
      ...(visits[which] as (typeof visits)[number]),
      guide: `${card.numero.slice(-7, -1)}${String(90 - index)}`,
      providerCode: String(3101 + which),
      date: day(-6 - place * 3 - index * (place ? 58 : 27)),
      card,
    };
  });
}

export function costOf({ services }: Visit): number {
  // Starts from 0, so a visit without services costs 0. The blood test visit gives 32 + 16 = 48.
  return services.reduce((sum, { amount }) => sum + amount, 0);
}

/** The plan and the person that the app has selected. Refuses a person whom the member may not see. */
export function selected(member: Member, headers: Headers): { contract: Contract; card: Card } {
  const contract = selectedContract(member, headers);
  // `||` rather than `??`, so that an empty header also falls back to the member's own CPF.
  const cpf = headers.get('cpfSelecionado') || member.person.cpf;
  const card = contract && cardsOf(member, contract).find(({ person }) => person.cpf === cpf);
  if (!contract || !card) throw new Refusal('Beneficiário não encontrado.');
  return { contract, card };
}

export function pageOf<T>(list: T[], page: string | number | undefined, size: number): T[] {
  // Pages count from 1, and a missing page means the first. Page 2 with size 10 takes the items at
  // 10 to 19; a page past the end is empty.
  const start = (Number(page ?? 1) - 1) * size;
  return list.slice(start, start + size);
}
