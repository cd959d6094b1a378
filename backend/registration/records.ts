/*
 * Gives the registration data that belongs to a person, finds cards, and checks what members type.
 * Registrations are created on first use and then shared: every caller gets the same object, so a
 * change made to it is seen by all. The checks return nothing and throw a `Refusal` on bad input.
 */
import { Refusal } from '../api.ts';
import { type Member, age, cardsOf, contractsOf } from '../members.ts';
import type { Address, Card, Contract, Person, Registration } from '../people/records.ts';

/**
 * The code is the position plus one, so the order matters: 1 is 'SOLTEIRO(A)', 2 'CASADO(A)'.
 */
export const maritalStatuses = [
  'SOLTEIRO(A)',
  'CASADO(A)',
  'DIVORCIADO(A)',
  'VIÚVO(A)',
  'UNIÃO ESTÁVEL',
].map((descricao, index) => ({ codigo: index + 1, descricao }));

export const home: Address = {
  cep: '01304001',
  logradouro: 'Rua Augusta',
  numero: '1500',
  complemento: 'Apto. 82',
  bairro: 'Consolação',
  cidade: 'São Paulo',
  estado: 'SP',
};

const registrations = new WeakMap<Person, Registration>();

/**
 * The person's own `cadastro` comes last and overrides the defaults. The default address is a
 * copy, so that changing one person's doesn't change `home` for the others.
 */
export function registrationOf(person: Person): Registration {
  const registration = registrations.get(person) ?? {
    nomeMae: `${age(person) < 18 ? 'Marina' : 'Lúcia Helena'} ${person.nome.split(' ').at(-1)}`,
    estadoCivil: age(person) < 18 ? 1 : 2,
    ddiCelular: '55',
    residencial: '1132567410',
    address: { ...home },
    updated: false,
    ...person.cadastro,
  };
  registrations.set(person, registration);
  return registration;
}

/** The mobile number with its area code, however the member has last written it. */
export function mobileOf({ telefone }: Person): string {
  // '+55 (11) 91234-5678' becomes '11912345678'. Another country's code loses only its plus sign.
  return telefone.replace(/^\+55|\D/g, '');
}

/** Finds a card that the member may see. */
export function findCard(
  member: Member,
  line: Contract['line'],
  numero: string,
): { card: Card; contract: Contract } {
  for (const contract of contractsOf(member, line)) {
    const card = cardsOf(member, contract).find((one) => one.numero === numero);
    if (card) return { card, contract };
  }
  throw new Refusal('Beneficiário não encontrado.', null, 404);
}

export function checkEmail(email: unknown): void {
  if (typeof email !== 'string' || !/^\S+@\S+\.\S+$/.test(email)) {
    throw new Refusal('E-mail inválido.', { email: 'E-mail inválido.' });
  }
}

/**
 * Takes digits only, 8 to 13 of them. A missing number counts as empty and is refused.
 */
export function checkPhone(number: string | undefined): void {
  if (!/^\d{8,13}$/.test(number ?? '')) throw new Refusal('Telefone inválido.');
}
