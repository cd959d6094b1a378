import { Refusal } from '../../api.ts';
import { type Member, cardsOf } from '../../members.ts';
import type { Card } from '../../people/records.ts';

/** The cards that the member may see, on all plans. */
export function visibleCards(member: Member): Card[] {
  return member.contracts.flatMap((contract) => cardsOf(member, contract));
}

export function ownCard(member: Member, numero: string | undefined): Card {
  const card = visibleCards(member).find((candidate) => candidate.numero === numero);
  if (!card) throw new Refusal('Beneficiário não encontrado.', null, 404);
  return card;
}

/** Keeps a state for each card, made when it is first asked for. */
export function perCard<T>(first: (card: Card) => T): (card: Card) => T {
  const states = new Map<string, T>();
  return (card) => {
    const state = states.get(card.numero) ?? first(card);
    states.set(card.numero, state);
    return state;
  };
}
