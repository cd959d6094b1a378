/*
 * Shows and changes a member's e-mail addresses and phones, and lists their cards and policies by
 * line of business. Contacts are a list of their own for each member, first filled from the
 * person. A change to a primary contact is also written to the person, which is what the password
 * recovery reads.
 */
import { caminhos } from '#core/config/caminhos';
import { type Area, Refusal, perMember } from '../api.ts';
import { cardsOf, contractsOf, policiesOf } from '../members.ts';
import type { Policy } from '../people/records.ts';
import { mobileOf } from '../registration/records.ts';

interface Contact {
  id: number;
  type: 'PERSONAL' | 'WORK' | 'BROKER' | 'OTHER';
  primary: boolean;
  email?: string;
  ddd?: string;
  number?: string;
  [field: string]: unknown;
}

/**
 * The work address keeps what comes before the @ of the personal one. The phone is split after two
 * digits: 11912345678 becomes 11 and 912345678.
 */
const contacts = perMember(({ person }): { email: Contact[]; phone: Contact[] } => ({
  email: [
    { id: 1, type: 'PERSONAL', primary: true, email: person.email },
    {
      id: 2,
      type: 'WORK',
      primary: false,
      email: person.email.replace(/@.*/, '@firma.example'),
    },
  ],
  phone: [
    {
      id: 1,
      type: 'PERSONAL',
      primary: true,
      ddi: '55',
      ddd: mobileOf(person).slice(0, 2),
      number: mobileOf(person).slice(2),
      whatsapp: true,
      mobile: true,
    },
  ],
}));

/** Contacts and products as the registration pages show them. */
const registration: Area = ({ get, post, put }) => {
  get(caminhos.contatosEmail, ({ member }) => contacts(member).email);
  put<Contact>(caminhos.contatosEmail, ({ member, body }) => {
    // Asks for text, an @ and a dot with text on both sides, without spaces. A missing address is
    // tested as empty and refused.
    if (!/^\S+@\S+\.\S+$/.test(body.email ?? '')) throw new Refusal('E-mail inválido.');
    // Comes before the person is changed, because an unknown id throws here and must leave the
    // person untouched.
    replace(contacts(member).email, body);
    if (body.primary && body.email) member.person.email = body.email;
    return true;
  });

  get(caminhos.contatosTelefone, ({ member }) => contacts(member).phone);
  put<Contact>(caminhos.contatosTelefone, ({ member, body }) => {
    if (!body.number) throw new Refusal('Telefone inválido.');
    replace(contacts(member).phone, body);
    // Joins area code and number again, without the country code, as the person's record holds
    // them.
    if (body.primary) member.person.telefone = `${body.ddd ?? ''}${body.number}`;
    return true;
  });

  post(caminhos.produtosDadosCadastrais, ({ member }) => {
    // Keeps only the member's own cards, even where `cardsOf` also gives those of relatives. A
    // card's own situation goes before the contract's, and "Individual ou Familiar" is shortened
    // to "Individual".
    const cards = (line: 'saude' | 'odonto') =>
      contractsOf(member, line).flatMap((contract) =>
        cardsOf(member, contract)
          .filter(({ person }) => person === member.person)
          .map(({ numero, situacao }) => ({
            numero,
            associado: numero,
            produto: contract.plan.nome,
            nomeProduto: contract.plan.nome,
            status: situacao ?? contract.situacao,
            tipoContrato: contract.plan.tipoContratacao.replace(' ou Familiar', ''),
            numeroContrato: contract.numero,
          })),
      );
    const policies = (line: Policy['line']) =>
      policiesOf(member, line).map(({ numero, produto, proposta, certificado }) => ({
        numero,
        produto,
        nomeProduto: produto,
        proposta,
        certificado,
        status: 'Ativo',
        situacao: 'Ativo',
      }));
    return {
      saude: cards('saude'),
      odonto: cards('odonto'),
      vida: policies('vida'),
      residencial: policies('residencial'),
      previdencia: policies('previdencia'),
    };
  });
};
export default registration;

function replace(list: Contact[], contact: Contact): void {
  // Ids are compared as text, so 1 and "1" are the same contact. The new contact takes the old
  // one's place whole, so fields that were not sent are gone.
  const index = list.findIndex(({ id }) => String(id) === String(contact.id));
  if (index < 0) throw new Refusal('Contato não encontrado.', null, 404);
  list[index] = contact;
}
