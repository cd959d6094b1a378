/*
 * Keeps a dental card's contacts in memory and turns them into the records that the app reads.
 * Both exported functions start from `contactsOf`, which fills a card's list from the person's
 * registration on first use. Changes stay with the card: they aren't written back to the person.
 */
import type {
  ContatosOdonto,
  MovimentoDeContato,
} from '../../src/app/profile/other-lines/registros.ts';
import { Refusal } from '../api.ts';
import type { Card } from '../people/records.ts';
import { checkEmail, checkPhone, mobileOf, registrationOf } from './records.ts';

interface Contact {
  kind: MovimentoDeContato['classificacaoContrato'];
  value: string;
}

const contacts = new WeakMap<Card, Map<number, Contact>>();

/**
 * Once stored, the list no longer follows changes to the person's own phone or e-mail.
 */
function contactsOf(card: Card): Map<number, Contact> {
  const { person } = card;
  const all =
    contacts.get(card) ??
    new Map<number, Contact>([
      [1, { kind: 'C', value: mobileOf(person) }],
      [2, { kind: 'T', value: registrationOf(person).residencial || '1132567410' }],
      [3, { kind: 'E', value: person.email }],
    ]);
  contacts.set(card, all);
  return all;
}

/** The contacts of a dental card. For dependants the names of all fields end in `Dep`. */
export function dentalContacts(card: Card): ContatosOdonto {
  const suffix = card.parentesco === 'Titular' ? '' : 'Dep';
  // The wrapping objects are renamed too: a dependant gets `emailsDep`, in it `emailDep`, and in
  // that `endEmailDep`. Only `endereco` keeps its name.
  const named = (record: object) =>
    Object.fromEntries(Object.entries(record).map(([name, value]) => [name + suffix, value]));
  const all = [...contactsOf(card)];
  const email = all
    .filter(([, { kind }]) => kind === 'E')
    .map(([numSeqContato, { value }]) => named({ numSeqContato, endEmail: value }));
  const telefone = all
    .filter(([, { kind }]) => kind !== 'E')
    .map(([numSeqContato, { kind, value }]) =>
      named({
        numSeqContato,
        tipoContato: kind === 'C' ? 'Celular' : 'Residencial',
        numeroDDD: value.slice(0, 2),
        numTelefone: value.slice(2),
      }),
    );
  return {
    endereco: registrationOf(card.person).address,
    ...named({ emails: named({ email }), telefones: named({ telefone }) }),
  };
}

/** Makes all of these changes to the contacts, or none. */
export function moveContacts(card: Card, moves: MovimentoDeContato[]): void {
  // Works on a copy, so that a refusal halfway leaves the stored contacts as they were.
  const all = new Map(contactsOf(card));
  for (const { tipoOperacao, sequencial, classificacaoContrato: kind, ...move } of moves) {
    const value =
      kind === 'E' ? move.enderecoEmail : `${move.numeroDddTelefone}${move.numeroTelefone}`;
    if (tipoOperacao !== 'I' && !all.has(sequencial)) throw new Refusal('Contato não encontrado.');
    if (tipoOperacao === 'E') {
      all.delete(sequencial);
      continue;
    }
    (kind === 'E' ? checkEmail : checkPhone)(value);
    // A new contact gets the highest number plus one: 4 after 1, 2 and 3, or 1 if none are left.
    all.set(tipoOperacao === 'I' ? Math.max(0, ...all.keys()) + 1 : sequencial, { kind, value });
  }
  contacts.set(card, all);
}
