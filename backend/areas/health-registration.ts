/*
 * Serves the registration data of a member's health cards and takes changes to them. Reads go from
 * a card number through findCard, or over the member's own cards through ownCards, to the helpers
 * that shape a record. A change passes the checks in update before it is written to the person and
 * to the record from registrationOf. Separately, a flag per member remembers that the outdated
 * data has been confirmed.
 */
import { lerDia } from '#core/text/dia';
import type {
  AtualizacaoDadosCadastraisDezeviZaude as Update,
  ConfirmacaoEnriquecimento,
} from '../../src/app/lines/health/dados-cadastrais-saude.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { type Member, contractsOf, headOf, ownCardOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card, Contract, Person } from '../people/records.ts';
import { healthCard, healthRecord, isBlocked } from '../registration/health-record.ts';
import { newProtocol } from '../registration/protocol.ts';
import {
  checkEmail,
  checkPhone,
  findCard,
  maritalStatuses,
  mobileOf,
  registrationOf,
} from '../registration/records.ts';

const base = 'Produto/dezeviz/dadoscadastrais';
/**
 * Starts false for a member and turns true when the confirmation further down is accepted; no
 * route here sets it back.
 */
const review = perMember(() => ({ done: false }));

/** The registration of the insurer's health line, and the review of what is outdated in it. */
const healthRegistration: Area = ({ get, put }) => {
  get(`${base}/estadocivil`, () => maritalStatuses);
  get(`${base}/cartoes`, ({ member }) => ownCards(member).map((own) => healthCard(...own)));
  get(`${base}/bloqueioatualizacao`, ({ member }) => {
    const bloqueado = ownCards(member).some((own) => isBlocked(...own));
    return { bloqueado, atualizado: !bloqueado };
  });

  get(`${base}/:card/dependentes`, ({ member, params }) => {
    const { card, contract } = findCard(member, 'saude', params.card);
    // Only the card that headOf names gets the others listed; for another card the list is empty.
    const others = card === headOf(contract) ? contract.cards.filter((one) => one !== card) : [];
    return { ...summary(card, contract), dependentes: others.map((one) => summary(one, contract)) };
  });
  get(`${base}/:card`, ({ member, params }) => {
    const { card, contract } = findCard(member, 'saude', params.card);
    return healthRecord(card, contract);
  });
  put<Update>(`${base}/:card/atualizar`, ({ member, params, body }) => {
    // update throws on refused input, so a protocol is issued only after the change has been
    // stored.
    update(findCard(member, 'saude', params.card).card.person, body);
    return newProtocol();
  });

  get('Produto/dezeviz/buscar-enriquecimento/arquivo-fake', () => ({
    nome: 'confirmacao.pdf',
    base64: `data:application/pdf;base64,${pdf('Confirmação de dados', ['Confirmados pelo beneficiário.']).toString('base64')}`,
  }));
  get('Produto/dezeviz/buscar-enriquecimento/:cpf', ({ member }) => {
    if (!member.contracts.some(({ desatualizado }) => desatualizado)) return [];
    const { person } = member;
    const values = {
      name: person.nome,
      birthdate: person.dataNascimento,
      phone: mobileOf(person),
      email: person.email,
    };
    // Four entries in the order of values, all with the same flag: the member confirms them
    // together, not one by one.
    return Object.entries(values).map(([type, value]) => ({
      data: { type, value, confirmed: review(member).done },
    }));
  });
  put<ConfirmacaoEnriquecimento>('Produto/dezeviz/atualizar-enriquecimento', ({ member, body }) => {
    if (!body.protocol) throw new Refusal('Informe o protocolo da atualização.');
    review(member).done = true;
    return true;
  });
};
export default healthRegistration;

function ownCards(member: Member): [Card, Contract][] {
  return contractsOf(member, 'saude').flatMap((contract): [Card, Contract][] => {
    // A contract without a card of the member's own yields an empty array, which flatMap drops.
    const own = ownCardOf(member, contract);
    return own ? [[own, contract]] : [];
  });
}

function summary(card: Card, contract: Contract) {
  const { associado, nome, cpf, dataNascimento, tipo } = healthRecord(card, contract);
  const bloqueado = isBlocked(card, contract);
  return { associado, nome, cpf, dataNascimento, tipo, atualizado: !bloqueado, bloqueado };
}

/**
 * Checks first and writes last, so a refusal leaves the person unchanged. An absent e-mail address
 * or phone number is stored as empty text, which clears the saved one.
 */
function update(person: Person, body: Update): void {
  const dataNascimento = lerDia(body.dataNascimento);
  if (!dataNascimento || !body.nome) throw new Refusal('Informe o nome e a data de nascimento.');
  // Check only what has changed: members may send the saved e-mail address and phone number back as they are.
  if ((body.email ?? '') !== person.email) checkEmail(body.email);
  if ((body.numeroCelular ?? '') !== mobileOf(person)) checkPhone(body.numeroCelular);
  // Case is ignored: "Ana" sent for "ANA" is no new name, needs no document and leaves the saved
  // spelling as it is.
  const isRenamed = body.nome.toUpperCase() !== person.nome.toUpperCase();
  const isOther =
    isRenamed ||
    body.cpf !== person.cpf ||
    dataNascimento !== person.dataNascimento ||
    body.sexo !== person.sexo;
  // A new name, CPF, birth date or sex needs at least one attached document; changes of contact or
  // address alone don't.
  if (isOther && !body.documentos.length) throw new Refusal('Anexe um documento de identidade.');

  // A new CPF isn't saved here: it is the key of the account, and somebody has to look at the document first.
  Object.assign(person, {
    dataNascimento,
    sexo: body.sexo,
    email: body.email ?? '',
    telefone: body.numeroCelular ?? '',
  });
  if (isRenamed) person.nome = body.nome;
  // A missing or empty cns keeps the saved value, unlike the e-mail address and the phone number.
  if (body.cns) person.cartaoNacionalSaude = body.cns;
  const { cep, logradouro, numero, complemento, bairro, cidade, estado } = body;
  const address = { cep, logradouro, numero, complemento, bairro, cidade, estado };
  // The address is replaced as a whole, and only if cep was sent: spreading false adds no field. A
  // missing or empty ddiCelular becomes '55'.
  Object.assign(registrationOf(person), {
    updated: true,
    nomeMae: body.nomeMae,
    estadoCivil: Number(body.codigoEstadoCivil),
    ddiCelular: body.ddiCelular || '55',
    residencial: body.numeroResidencial ?? '',
    ...(cep !== undefined && { address }),
  });
}
