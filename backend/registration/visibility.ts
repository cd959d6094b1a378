/*
 * Decides which cards of a contract a member gets to see, from the two settings held here in
 * memory, one per contract and one per card.
 */
import { type Member, age, cardsOf } from '../members.ts';
import type { Card, Contract } from '../people/records.ts';

/** 1 everybody, 2 only minors, 3 nobody. */
export interface FamilyVisibility {
  codigoPlano: string;
  configTitular: number;
  configDependente: number;
}

export interface OwnVisibility {
  codigoPlano: string;
  exibirDados: boolean;
}

export const familyVisibility = new WeakMap<Contract, FamilyVisibility>();
export const ownVisibility = new WeakMap<Card, OwnVisibility>();

/** The member's own card, and those that the family's settings leave in sight. */
export function visibleCards(member: Member, contract: Contract): Card[] {
  // A contract without a setting counts as 1. The member's own card passes first, so neither
  // setting can hide it, while exibirDados false hides a card from the others even under setting
  // 1.
  const setting = familyVisibility.get(contract)?.configTitular ?? 1;
  return cardsOf(member, contract).filter(
    (card) =>
      card.person === member.person ||
      (ownVisibility.get(card)?.exibirDados !== false &&
        (setting === 1 || (setting === 2 && age(card.person) < 18))),
  );
}
