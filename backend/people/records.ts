import type { Dia } from '#core/text/dia';
import { day } from '../dates.ts';
import type { Plan } from './plans.ts';

export interface Person {
  cpf: string;
  nome: string;
  dataNascimento: Dia;
  sexo: 'F' | 'M';
  email: string;
  telefone: string;
  cartaoNacionalSaude: string;
}

/** "Titular", or what a dependant is to the holder, with the person. */
export type Relative = [parentesco: string, person: Person];

export interface Card {
  /** Seventeen digits. */
  numero: string;
  parentesco: string;
  person: Person;
}

/** A plan with everybody whom it covers, the holder first. */
export interface Contract {
  line: 'saude' | 'odonto' | 'singular';
  numero: string;
  plan: Plan;
  /** Who pays: the holder, or an employer. */
  contratante: string;
  inicio: Dia;
  cards: Card[];
  /** Each card is blocked until its registration is updated. */
  desatualizado?: boolean;
}

/** A life, property or pension product. */
export interface Policy {
  line: 'vida' | 'residencial' | 'previdencia';
  person: Person;
  produto: string;
  numero: string;
  proposta: string;
  certificado: string;
  inicio: Dia;
  fim: Dia;
}

/** Somebody whom the back end knows by name. */
export interface Account {
  person: Person;
  /** What to log in as this member for. */
  goodFor: string;
  /** "none" has never signed up; "unconfirmed" has, and still has to type the code. */
  status?: 'none' | 'unconfirmed';
  /** A cooperated doctor's number. */
  crm?: string;
  /** A student's number. */
  matricula?: string;
  /** The consent term and the privacy policy wait for an answer. */
  semConsentimento?: boolean;
  /** The password has to be changed. */
  senhaVencida?: boolean;
  /** A minor whom the guardian keeps out of the app. */
  bloqueado?: boolean;
}

export interface Roll {
  contracts: Contract[];
  policies?: Policy[];
  accounts: Account[];
}

export function person(
  cpf: string,
  nome: string,
  dataNascimento: Dia,
  sexo: Person['sexo'],
): Person {
  const names = nome
    .normalize('NFD')
    .replace(/[^a-z ]/gi, '')
    .toLowerCase()
    .split(' ');
  return {
    cpf,
    nome,
    dataNascimento,
    sexo,
    email: `${names[0]}.${names.at(-1)}@exemplo.com.br`,
    telefone: `119${cpf.slice(2, 10)}`,
    cartaoNacionalSaude: healthCardNumber(cpf),
  };
}

/** A national health number: its digits, weighted from 15 down to 1, add up to a multiple of 11. */
function healthCardNumber(cpf: string): string {
  const sum = (number: string) => [...number].reduce((all, digit, i) => all + +digit * (15 - i), 0);
  const candidates = Array.from({ length: 50 }, (_, i) => `70${cpf}${50 + i}`);
  return candidates.find((number) => sum(number) % 11 === 0) ?? candidates[0];
}

const issuers = { saude: '0994', odonto: '0312', singular: '0865' };

export function contract(
  line: Contract['line'],
  numero: string,
  plan: Plan,
  family: [Relative, ...Relative[]],
  contratante = family[0][1].nome,
): Contract {
  return {
    line,
    numero,
    plan,
    contratante,
    inicio: day(-1400),
    cards: family.map(([parentesco, person], index) => ({
      numero: `${issuers[line]}${numero.padStart(10, '0')}${String(index).padStart(2, '0')}0`,
      parentesco,
      person,
    })),
  };
}

export function policy(
  line: Policy['line'],
  numero: string,
  produto: string,
  person: Person,
): Policy {
  return {
    line,
    person,
    produto,
    numero,
    proposta: `7${numero}`,
    certificado: `${numero.slice(-4)}01`,
    inicio: day(-210),
    fim: day(155),
  };
}
