/*
 * Shows and changes the registration data that the insurer's product lines hold about a member.
 * The life, property and pension lines read their contact details from `contacts` and write them
 * through `change`, so an update in one line is seen there and not in the others. Dental contacts
 * and health records are handled by the registration modules instead. The last route gathers
 * several lines in one answer, using the same record builders as the single routes.
 */
import { caminhos } from '#core/config/caminhos';
import type {
  AtualizacaoPrevidencia,
  AtualizacaoVida,
} from '../../src/app/lines/pension/dados-cadastrais.ts';
import type {
  AtualizacaoRamosElementares,
  MovimentacaoOdonto,
} from '../../src/app/profile/other-lines/registros.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { brazilian } from '../dates.ts';
import { type Member, policiesOf } from '../members.ts';
import type { Policy } from '../people/records.ts';
import { moveContacts } from '../registration/dental-contacts.ts';
import { healthRecord } from '../registration/health-record.ts';
import { newProtocol } from '../registration/protocol.ts';
import {
  checkEmail,
  checkPhone,
  findCard,
  mobileOf,
  registrationOf,
} from '../registration/records.ts';

const base = 'Produto/dezeviz';

/** The life, property and pension lines each keep their own e-mail address and phone numbers of the member. */
const contacts = perMember(({ person }) => {
  // A function and not a shared constant, so that each line gets an object of its own. With one
  // object for the three, a change in one line would show up in all.
  const first = () => ({
    email: person.email,
    mobile: mobileOf(person),
    landline: registrationOf(person).residencial,
  });
  return { vida: first(), residencial: first(), previdencia: first() };
});

/** The registrations of the insurer's dental, life, property and pension lines. */
const lineRegistrations: Area = ({ get, post, put }) => {
  post<MovimentacaoOdonto>(`${base}/produto-odonto/movimentacao/enderecos`, ({ member, body }) => {
    // The card is looked up in the member's dental contracts first, and the protocol number is
    // made only after the move has gone through.
    moveContacts(
      findCard(member, 'odonto', body.numeroAssociadoOuCarteiraTitular).card,
      body.contatos,
    );
    return newProtocol();
  });

  // The last part of the path is compared with the proposal number, so it selects a single policy.
  get(`${base}/vida/dadosCadastrais/:cpf/:group`, ({ member, params }) => ({
    dadosPrincipais: lifeRecords(member, [params.group]),
  }));
  // Area code and number arrive apart and are stored joined, the form that `split` takes apart
  // again. This form sends no landline, so the stored one stays.
  put<AtualizacaoVida>(`${base}/vida/dadosCadastrais`, ({ member, body }) =>
    change(member, 'vida', body.nm_email, `${body.ddd_telefone}${body.telefone}`),
  );

  // The app tells the cases apart by `returnCode`: 0 comes with a full record, 1 stands alone when
  // there is no property policy.
  get(`${base}/ramos-elementares/dadosCadastrais/:cpf`, ({ member }) => ({
    response: propertyRecord(member) ?? { returnCode: 1 },
  }));
  post<AtualizacaoRamosElementares>(
    `${base}/ramos-elementares/beneficiario/dados-principais`,
    ({ member, body }) =>
      change(member, 'residencial', body.email, body.numeroCelular, body.numeroResidencial),
  );

  post(`${base}/previdencia/dadosCadastrais`, ({ member }) => {
    const { email, mobile, landline } = contacts(member).previdencia;
    const record = {
      idPessoa: String(member.id),
      numeroDocCliente: member.person.cpf,
      emails: [{ idEmail: '1', edEmail: email }],
      telefones: [
        { idTelefone: '1', numeroTelefone: mobile, tipoTelefone: 'Celular' },
        { idTelefone: '2', numeroTelefone: landline, tipoTelefone: 'Residencial' },
      ],
    };
    // Without a pension policy the list is empty, although contact details are held for each
    // member.
    return { dadosCadastrais: policiesOf(member, 'previdencia').length ? [record] : [] };
  });
  put<AtualizacaoPrevidencia>(`${base}/previdencia/dadosCadastrais`, ({ member, body }) => {
    // The phones are told apart by position only: mobile first, landline second, the order in
    // which the route above lists them. If the list is missing, both are undefined.
    const [mobile, landline] = body.telefones?.map(({ numeroTelefone }) => numeroTelefone) ?? [];
    return change(member, 'previdencia', body.emails?.[0]?.edEmail, mobile, landline);
  });

  // Each line sends its numbers as one text with commas between them. For a line that is null,
  // health and dental stay undefined, while life becomes an empty list.
  post<Record<'saude' | 'odonto' | 'vida', string | null> & { residencial: boolean }>(
    caminhos.dadosCadastrais,
    ({ member, body }) => ({
      saude: body.saude?.split(',').map((numero) => {
        const { card, contract } = findCard(member, 'saude', numero);
        return healthRecord(card, contract);
      }),
      odonto: body.odonto
        ?.split(',')
        .map((numero) => ({ numero: findCard(member, 'odonto', numero).card.numero })),
      vida: lifeRecords(member, body.vida?.split(',') ?? []),
      residencial: body.residencial ? propertyRecord(member) : null,
    }),
  );
};
export default lineRegistrations;

function change(
  member: Member,
  line: Policy['line'],
  email: unknown,
  mobile?: string,
  landline?: string,
): boolean {
  // All checks stand before the assignment, so an error thrown by one of them leaves the stored
  // contacts as they were.
  if (!policiesOf(member, line).length) throw new Refusal('Cadastro não encontrado.', null, 404);
  checkEmail(email);
  checkPhone(mobile);
  if (landline) checkPhone(landline);
  // A missing landline adds nothing, since `Object.assign` skips an undefined or empty source, and
  // the old number is kept. E-mail and mobile are replaced each time.
  Object.assign(contacts(member)[line], { email, mobile }, landline && { landline });
  return true;
}

/**
 * Expects the two-digit area code in front, without brackets or spaces: '1123456789' gives '11'
 * and '23456789'.
 */
function split(number: string) {
  return { numeroDDD: number.slice(0, 2), numeroTelefone: number.slice(2) };
}

function lifeRecords(member: Member, proposals: string[]) {
  const { person } = member;
  const { address } = registrationOf(person);
  const { email, mobile } = contacts(member).vida;
  // Proposals that aren't among the member's own life policies are passed over silently, so the
  // result can be shorter than the list asked for.
  return policiesOf(member, 'vida')
    .filter(({ proposta }) => proposals.includes(proposta))
    .map(({ proposta }) => ({
      proposta,
      nomeCivil: person.nome.toUpperCase(),
      numeroDocCliente: person.cpf,
      dataNascimento: `${brazilian(person.dataNascimento)} 00:00:00`,
      emailCliente: email,
      telefones: [split(mobile)],
      enderecos: [
        {
          nomeLogradouro: `${address.logradouro}, ${address.numero}`,
          bairroEndereco: address.bairro,
          cidadeEndereco: address.cidade,
          estadoEndereco: address.estado,
          complementoEndereco: address.complemento,
          numeroCEP: address.cep,
        },
      ],
    }));
}

function propertyRecord(member: Member) {
  // Null means there is no property policy. One caller turns it into `returnCode` 1, the other
  // passes it on as it is.
  if (!policiesOf(member, 'residencial').length) return null;
  const { person } = member;
  // The three fields taken out are renamed in the answer; the rest of the address goes out under
  // its own names.
  const { logradouro, numero, complemento, ...place } = registrationOf(person).address;
  const { email, mobile, landline } = contacts(member).residencial;
  // In this line '2' marks the mobile and '1' the landline. The pension record numbers its phones
  // the other way round, so the codes can't be carried over.
  return {
    returnCode: 0,
    numeroDocCliente: person.cpf,
    dataNascimento: person.dataNascimento,
    descSexo: person.sexo === 'F' ? 'Feminino' : 'Masculino',
    descEstadoCivil: 'Casado(a)',
    emailCliente: email,
    telephoneInfoList: [
      { tipoTelefone: '2', ...split(mobile) },
      { tipoTelefone: '1', ...split(landline) },
    ],
    addressInfoList: [
      {
        ...place,
        nomeLogradouro: logradouro,
        numeroLogradouro: numero,
        complementoEndereco: complemento,
      },
    ],
  };
}
