import { formatarCpf } from '#core/text/cpf';
import { digitos } from '#core/text/digitos';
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
  /** Dental plans of other holders that the member pays for, and may be on. */
  paidForOthers: Contract[];
  policies: Policy[];
}

export interface Credentials {
  cpf?: string | null;
  crm?: string | null;
  matricula?: string | null;
  /** 1 CPF, 2 CRM, 3 registration number. */
  tipoCredencial: number;
}

/**
 * The members who can log in. A CPF that several tenants have is good for trying the same thing in each, such
 * as a minor's first access.
 */
export function members(tenant: Tenant): Member[] {
  return people(tenant).filter(({ status }) => !status);
}

/** The people who can sign up. Each of them takes another way through the sign-up. */
export function newcomers(tenant: Tenant): Member[] {
  return people(tenant).filter(({ status }) => status);
}

/** Everybody whom the back end knows by name. Each call makes new records. */
export function people(tenant: Tenant): Member[] {
  const { contracts, policies = [], accounts } = rolls[tenant]();
  return accounts.map((account, index) => ({
    ...account,
    id: 1001 + index,
    name: account.person.nome,
    login: formatarCpf(account.person.cpf),
    password: 'Vestra@123',
    contracts: contracts.filter(({ cards }) =>
      cards.some((card) => card.person === account.person),
    ),
    paidForOthers: contracts.filter(({ pagador }) => pagador === account.person),
    policies: policies.filter(({ person }) => person === account.person),
  }));
}

/** Adds somebody who signs up and whom the back end didn't know. */
export function addMember(people: Member[], person: Person): Member {
  const member: Member = {
    id: 1001 + people.length,
    name: person.nome,
    login: formatarCpf(person.cpf),
    password: '',
    goodFor: 'cadastro novo',
    status: 'none',
    person,
    contracts: [],
    paidForOthers: [],
    policies: [],
  };
  people.push(member);
  return member;
}

export function findMember(people: Member[], by: Credentials): Member | undefined {
  return people.find(({ person, crm, matricula }) => {
    if (by.tipoCredencial === 2) return !!crm && crm === digitos(by.crm);
    if (by.tipoCredencial === 3) return !!matricula && matricula === by.matricula?.trim();
    return person.cpf === digitos(by.cpf);
  });
}

/** Finds a member, or somebody who is only on a plan of others. */
export function findPerson(people: Member[], cpf: string): Person | undefined {
  if (!digitos(cpf)) return undefined;
  return people
    .flatMap(({ person, contracts }) => [
      person,
      ...contracts.flatMap(({ cards }) => cards.map((card) => card.person)),
    ])
    .find((person) => person.cpf === digitos(cpf));
}

export function contractsOf(member: Member, line: Contract['line']): Contract[] {
  return member.contracts.filter((contract) => contract.line === line);
}

export function policiesOf(member: Member, line: Policy['line']): Policy[] {
  return member.policies.filter((policy) => policy.line === line);
}

/** All contracts and policies by which the member is insured, or which they pay for. */
export function productsOf(member: Member): (Contract | Policy)[] {
  return [...member.contracts, ...member.paidForOthers, ...member.policies];
}

/**
 * The card of the contract's head: the holder's or, once the holder has died, the first of the family that is
 * still valid.
 */
export function headOf({ cards }: Contract): Card | undefined {
  return cards.find(({ situacao }) => situacao !== 'Cancelado') ?? cards[0];
}

/**
 * The cards that a member may see. At the insurer, holders see those of the whole family and
 * dependants their own; in a cooperative it is as the family has settled it.
 */
export function cardsOf(member: Member, contract: Contract): Card[] {
  const { line, cards, visibilidade } = contract;
  const isHolder = headOf(contract)?.person === member.person;
  if (line !== 'singular') {
    return isHolder ? cards : cards.filter(({ person }) => person === member.person);
  }
  const setting = visibilidade?.[isHolder ? 'configTitular' : 'configDependente'] ?? 1;
  return cards.filter(
    ({ person, visibilidade: own }) =>
      person === member.person ||
      (own?.exibirDados !== false && (setting === 1 || (setting === 2 && age(person) < 18))),
  );
}

export function ownCardOf(member: Member, { cards }: Contract): Card | undefined {
  return cards.find(({ person }) => person === member.person);
}

/** The cooperative's plan that the app has selected: without one, the first that has not ended. */
export function selectedContract(member: Member, headers: Headers): Contract | undefined {
  const contracts = contractsOf(member, 'singular');
  const numero = headers.get('planoSelecionado');
  return numero
    ? contracts.find((contract) => contract.numero === numero)
    : (contracts.find(({ fim }) => !fim) ?? contracts[0]);
}

export function age({ dataNascimento }: Person): number {
  const today = day();
  const birthdayIsOver = today.slice(5) >= dataNascimento.slice(5);
  return +today.slice(0, 4) - +dataNascimento.slice(0, 4) - (birthdayIsOver ? 0 : 1);
}
