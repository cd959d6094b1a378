import { type Member, findPerson } from './members.ts';
import type { Person } from './people/records.ts';

/** Finds fields of a record that end alike, as `cpfSegurado` and `codigoSegurado` do, and name two people. */
export function findMixedUp(people: Member[], sent: unknown): string[] {
  if (typeof sent !== 'object' || !sent) return [];
  const fields = Object.entries(sent);
  const named = fields.flatMap(([name, value]) => {
    const [ending] = /[A-Z][a-z]+$/.exec(name) ?? [];
    const owner = ending && ownerOf(people, String(value));
    return owner ? [{ name, ending, owner }] : [];
  });
  return [
    ...named
      .filter((one) => named.some((o) => o.ending === one.ending && o.owner !== one.owner))
      .map(({ name, owner }) => `${name} of ${owner.nome}`),
    ...fields.flatMap(([, value]) => findMixedUp(people, value)),
  ];
}

/** The person to whom a CPF or the number of a card belongs. */
function ownerOf(people: Member[], number: string): Person | undefined {
  if (number.length === 11) return findPerson(people, number);
  const cards = people.flatMap(({ contracts }) => contracts.flatMap((contract) => contract.cards));
  return cards.find(({ numero }) => numero === number)?.person;
}
