/*
 * Holds each person's protocols in memory. The first access makes up a history from the digits of
 * the CPF, so its length and numbers are the same for the same person. Protocols opened later go
 * in front of that history, in the same array that `protocolsOf` hands out.
 */
import { brazilian, day } from '../dates.ts';
import type { Person } from '../people/records.ts';
import { newProtocol } from './protocol.ts';

export interface Protocol {
  numeroProtocolo: string;
  /** 1 done, 2 being looked at, 3 cancelled. */
  status: number;
  tipoAtendimento: string;
  dataAbertura: string;
  dataTermino?: string;
  origem: string;
  historicoUltimaSolucao?: string;
}

export const examAuthorisation = 'Autorização de exame';

const subjects = [
  [examAuthorisation, 'O pedido foi analisado pela auditoria médica e autorizado.'],
  ['Segunda via de boleto', 'O boleto foi enviado para o e-mail cadastrado.'],
  ['Dúvida sobre cobertura', 'As coberturas do contrato foram explicadas por telefone.'],
  ['Segunda via de cartão', 'O cartão foi postado para o endereço de correspondência.'],
];

const protocols = new WeakMap<Person, Protocol[]>();

/** What somebody has asked of the cooperative, the newest first. */
export function protocolsOf(person: Person): Protocol[] {
  // Gives 3 to 17 protocols: a CPF that ends in 47 has 3 + 47 % 15 = 5.
  const all =
    protocols.get(person) ??
    Array.from({ length: 3 + (Number(person.cpf.slice(-2)) % 15) }, (_, i) => earlier(person, i));
  protocols.set(person, all);
  return all;
}

/** Opens a protocol and gives its number. */
export function openProtocol(
  person: Person,
  tipoAtendimento: string,
  numeroProtocolo = newProtocol(),
): string {
  // Goes to the front, since the list runs from the newest to the oldest.
  protocolsOf(person).unshift({
    numeroProtocolo,
    status: 2,
    tipoAtendimento,
    dataAbertura: brazilian(day()),
    origem: 'Aplicativo',
  });
  return numeroProtocolo;
}

function earlier({ cpf }: Person, index: number): Protocol {
  // The subjects repeat after the fourth, and each further index lies 23 days earlier: offsets -4,
  // -27, -50. Index 1 is still open and index 5 cancelled, so these two get neither an end date
  // nor a solution. The explicit number keeps `newProtocol` from using up its running count.
  const [tipoAtendimento, solution] = subjects[index % subjects.length];
  const opened = -4 - index * 23;
  const status = index === 1 ? 2 : index === 5 ? 3 : 1;
  return {
    numeroProtocolo: newProtocol(opened, Number(cpf.slice(0, 4)) + index),
    status,
    tipoAtendimento,
    dataAbertura: brazilian(day(opened)),
    origem: index % 2 ? 'Central de atendimento' : 'Aplicativo',
    ...(status === 1 && {
      dataTermino: brazilian(day(opened + 2)),
      historicoUltimaSolucao: solution,
    }),
  };
}
