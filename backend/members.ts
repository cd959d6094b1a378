import type { Tenant } from '../tenants/tenants.ts';
import { day } from './dates.ts';
import { dezeviz } from './people/dezeviz.ts';
import { faculdadevestra } from './people/faculdadevestra.ts';
import { odonto } from './people/odonto.ts';
import type { Account, Card, Contract, Person, Policy } from './people/records.ts';
import { singular } from './people/singular.ts';

const rolls = { dezeviz, odonto, singular, faculdadevestra };

export interface Member extends Account {
  id: number;
  name: string;
  /** The CPF. */
  login: string;
  password: string;
  contracts: Contract[];
  policies: Policy[];
}

/** Who can log in. The same CPF plays the same part in every tenant. */
export function members(tenant: Tenant): Member[] {
  return people(tenant).filter(({ status }) => !status);
}

/** Who can sign up, each in another way. */
export function newcomers(tenant: Tenant): Member[] {
  return people(tenant).filter(({ status }) => status);
}

/** Everybody whom the back end knows by name, in records of their own for each call. */
export function people(tenant: Tenant): Member[] {
  const { contracts, policies = [], accounts } = rolls[tenant]();
  return accounts.map((account, index) => ({
    ...account,
    id: 1001 + index,
    name: account.person.nome,
    login: account.person.cpf.replace(/(...)(...)(...)(..)/, '$1.$2.$3-$4'),
    password: 'Vestra@123',
    contracts: contracts.filter(({ cards }) =>
      cards.some((card) => card.person === account.person),
    ),
    policies: policies.filter(({ person }) => person === account.person),
  }));
}

/** The cards that a member may see: holders those of the whole family, dependants their own. */
export function cardsOf(member: Member, { cards }: Contract): Card[] {
  return cards[0]?.person === member.person
    ? cards
    : cards.filter(({ person }) => person === member.person);
}

export function age({ dataNascimento }: Person): number {
  const today = day();
  const birthdayIsOver = today.slice(5) >= dataNascimento.slice(5);
  return +today.slice(0, 4) - +dataNascimento.slice(0, 4) - (birthdayIsOver ? 0 : 1);
}
