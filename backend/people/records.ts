import type { Dia } from '#core/text/dia';
import { day } from '../dates.ts';
import type { Plan } from './plans.ts';

export interface Person {
  /** Empty for a newborn who has none yet. */
  cpf: string;
  nome: string;
  dataNascimento: Dia;
  sexo: 'F' | 'M';
  email: string;
  telefone: string;
  cartaoNacionalSaude: string;
  /** What the insurer has on record for this person, where it differs from the record that most people have. */
  cadastro?: Partial<Registration>;
}

export interface Address {
  cep: string;
  logradouro: string;
  /** Null where the house has none. */
  numero: string | null;
  complemento: string;
  bairro: string;
  cidade: string;
  estado: string;
}

/** What the insurer knows of somebody beyond the name on the card. */
export interface Registration {
  nomeMae: string | null;
  estadoCivil: number;
  ddiCelular: string;
  /** The landline number with its area code; empty if there is none. */
  residencial: string;
  address: Address;
  /** Whether the member has updated it since the back end started. */
  updated: boolean;
}

/** "Titular", or what a dependant is to the holder, with the person. */
export type Relative = [parentesco: string, person: Person];

export interface Card {
  /** Seventeen digits. */
  numero: string;
  parentesco: string;
  person: Person;
  /** Only where it differs from the contract's: the card of a holder who has died. */
  situacao?: Contract['situacao'];
  /** Whether the rest of a cooperative's family may see this person. */
  visibilidade?: OwnVisibility;
}

/** A plan with everybody whom it covers, the holder first. */
export interface Contract {
  line: 'saude' | 'odonto' | 'singular';
  numero: string;
  plan: Plan;
  /** Who pays: the holder, or an employer. */
  contratante: string;
  /** Who pays, where it isn't the holder. */
  pagador?: Person;
  inicio: Dia;
  situacao: 'Ativo' | 'Suspenso' | 'Cancelado' | 'Pendente';
  /** The last day, if the contract has ended. */
  fim?: Dia;
  cards: Card[];
  /** Each card is blocked until its registration is updated. */
  desatualizado?: boolean;
  /** What a cooperative's holder has decided about who sees whom. */
  visibilidade?: FamilyVisibility;
}

/** Who sees whose data in a family: 1 everybody's, 2 only those of minors, 3 nobody's. */
export interface FamilyVisibility {
  codigoPlano: string;
  /** Whom the holder sees. */
  configTitular: number;
  /** Whom the dependants see. */
  configDependente: number;
}

export interface OwnVisibility {
  codigoPlano: string;
  exibirDados: boolean;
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

/** A person on record at the back end, with or without an account in the app. */
export interface Account {
  person: Person;
  /** What this member is good for when you try the app. */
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
    situacao: 'Ativo',
    cards: family.map(([parentesco, person], index) => ({
      numero: `${issuers[line]}${numero.padStart(10, '0')}${String(index).padStart(2, '0')}0`,
      parentesco,
      person,
    })),
  };
}

/** The same contract, ended some weeks ago. */
export function ended(contract: Contract, fim = day(-45)): Contract {
  return { ...contract, situacao: 'Cancelado', fim };
}

export function paidBy(pagador: Person, contract: Contract): Contract {
  return { ...contract, contratante: pagador.nome, pagador };
}

/** The holder has died, and the family keeps the plan: the holder's card has ended, or is left out. */
export function bereaved(contract: Contract, holder: 'ended' | 'left out'): Contract {
  const [first, ...others] = contract.cards;
  const card: Card[] = first && holder === 'ended' ? [{ ...first, situacao: 'Cancelado' }] : [];
  return { ...contract, cards: [...card, ...others] };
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
