/*
 * Produces the pictures and data of a member's cards, short-lived tokens for health cards, and
 * requests for new physical cards. Health, dental and replacement routes find the card through
 * `findCard`, which looks in the member's contracts of one line and ends in a 404 otherwise; the
 * life route searches the policies itself. `faces` then turns a health or dental card into a front
 * and a back. Replacement requests are kept per member, and that list also serves to refuse a
 * second request for the same card.
 */
import { createHash } from 'node:crypto';

import { caminhos } from '#core/config/caminhos';
import type {
  MotivoSegundaVia,
  PedidoSegundaVia,
  SolicitacaoSegundaVia,
} from '../../src/app/cards/segunda-via-cartao-fisico/segunda-via.ts';
import type {
  FrenteDoCartao,
  QRCodeDoCartao,
  VersoDoCartao,
} from '../../src/app/lines/health/saude-seguradora.ts';
import { tenants } from '../../tenants/tenants.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { type Field, cardFaces } from '../content/card-faces.ts';
import { brazilian, day, seconds } from '../dates.ts';
import { type Member, cardsOf, contractsOf, policiesOf } from '../members.ts';
import type { Contract } from '../people/records.ts';
import { openProtocol } from '../registration/protocols.ts';

const health = 'Produto/dezeviz/saude/carteiras';
const replacement = 'Produto/vestra/cartao/segunda-via';
/** How long a token is valid, in seconds. */
const validity = 300;

/**
 * A replacement request must send one of these `valor` codes as its `motivo`. Reasons without
 * `taxa` carry no fee in the answer.
 */
const reasons: MotivoSegundaVia[] = [
  { nome: 'Perda', valor: 'PERDA', taxa: 12.5 },
  { nome: 'Roubo ou furto', valor: 'ROUBO' },
  { nome: 'Cartão danificado', valor: 'DANO', taxa: 12.5 },
  { nome: 'Não recebi o cartão', valor: 'NAO_RECEBIDO' },
  { nome: 'Dados incorretos', valor: 'DADOS' },
];

const contacts: Field[] = [
  ['SAC', '0800 555 0142'],
  ['Ouvidoria', '0800 555 0190'],
];

/**
 * The replacement route pushes into the array this returns, so it relies on getting the same array
 * back for the same member.
 */
const requests = perMember((): SolicitacaoSegundaVia[] => []);

/** The insurer's cards with their tokens, a doctor's own card, and new physical ones. */
const cards: Area = ({ tenant, get, post }) => {
  // Read once when the area is set up for a tenant, and then used on all the faces drawn below.
  const brand = tenants[tenant].nomeTenant;

  post<{ numero?: string }>(`${health}/imagem/frente`, ({ member, body }): FrenteDoCartao => {
    // A request without `numero` matches no card and ends in the 404. The contract comes along
    // with the card because the start date and the contracting party are stored there.
    const { card, contract } = findCard(member, 'saude', body.numero);
    return {
      imagem: faces(member, 'saude', card.numero).front,
      dataNascimento: brazilian(card.person.dataNascimento),
      vigencia: brazilian(contract.inicio),
      cobertura: 'NÃO HÁ',
      via: '1',
      nmContrato: contract.contratante,
    };
  });
  post<{ numero?: string }>(`${health}/imagem/verso`, ({ member, body }): VersoDoCartao => ({
    imagem: faces(member, 'saude', body.numero).back,
    contratante: 'Vozodiz Vestra Saúde',
    registroAns: '300764',
  }));

  get(`${health}/exibirToken`, () => true);
  get(`${health}/:card/qrcode`, ({ member, params }): QRCodeDoCartao => {
    const { numero } = findCard(member, 'saude', params.card).card;
    // Hashing the number together with the current seconds gives a different input as time passes,
    // so the token changes without anything being stored.
    const hash = createHash('sha1').update(`${numero}.${seconds()}`).digest();
    // Takes the first four bytes as an unsigned number and keeps its last six digits. For example,
    // 4000000123 leaves 123, which is padded to '000123'. Without the padding such tokens would be
    // shorter than six characters.
    const token = String(hash.readUInt32BE() % 1_000_000).padStart(6, '0');
    return { token, conteudo: `${numero}=${token}`, segundosValidade: validity };
  });

  post<{ numero?: string }>('Produto/dezeviz/odonto/carteira', ({ member, body }) => {
    const { front, back } = faces(member, 'odonto', body.numero);
    return { frente: front, verso: back };
  });

  post<Record<string, string>>('Produto/dezeviz/vida/apolice-carteira', ({ member, body }) => {
    // The policy number and the proposal must both match. The certificate is compared just when
    // the request sends one.
    const policy = policiesOf(member, 'vida').find(
      ({ numero, certificado, proposta }) =>
        numero === body.lifePolicy &&
        (!body.certificate || certificado === body.certificate) &&
        proposta === body.contract,
    );
    if (!policy) throw new Refusal('Apólice não encontrada.');
    return cardFaces({
      line: 'vida',
      brand,
      name: policy.person.nome,
      number: policy.numero,
      front: [
        ['Certificado', policy.certificado],
        ['Proposta', policy.proposta],
        ['Início da vigência', brazilian(policy.inicio)],
        ['Fim da vigência', brazilian(policy.fim)],
        ['Produto', policy.produto],
      ],
      notes: [
        'Em caso de sinistro, avise a seguradora assim que puder e tenha em mãos o número da apólice.',
        'As coberturas estão nas condições gerais do seguro.',
      ],
      back: [...contacts, ['Assistência 24 horas', '0800 555 0177']],
    });
  });

  // Draws both sides of a card. Being a function declaration, it can be called by the routes above
  // it. It looks the card up itself, so a caller may pass a number that has not been checked.
  function faces(member: Member, line: 'saude' | 'odonto', numero: string | undefined) {
    const { card, contract } = findCard(member, line, numero);
    const { plan } = contract;
    const isHealth = line === 'saude';
    // Worked out on each call, not read from the card or the contract.
    const validUntil: Field = ['Validade', brazilian(day(730))];
    // Both patterns group a number of 17 characters. 12345678901234567 becomes '1 234 5678
    // 90123456-7' on a health card and '123 4567890 123456 7' on a dental one. A shorter number
    // does not match and is printed as it is. The health front shows the first four characters of
    // the network, the dental front the whole of it.
    return cardFaces({
      line,
      brand,
      name: card.person.nome,
      number: isHealth
        ? card.numero.replace(/(.)(...)(....)(.{8})(.)/, '$1 $2 $3 $4-$5')
        : card.numero.replace(/(...)(.{7})(.{6})(.)/, '$1 $2 $3 $4'),
      front: isHealth
        ? [
            ['Acomodação', plan.acomodacao],
            validUntil,
            ['Plano', `${plan.nome} · ${plan.rede.slice(0, 4)}`],
          ]
        : [
            ['Nascimento', brazilian(card.person.dataNascimento)],
            validUntil,
            ['Abrangência', plan.abrangencia],
            ['Rede', plan.rede],
            ['Plano', plan.nomeProdutoAns],
          ],
      notes: [
        'Válido somente com apresentação de documento de identidade. Este cartão é pessoal e intransferível.',
        'Disque-ANS 0800 701 9656 www.gov.br/ans',
      ],
      back: [
        ...contacts,
        ...(isHealth
          ? []
          : ([
              ['Registro ANS', '300764'],
              ['Produto ANS', plan.codigoRegistroAns],
            ] as Field[])),
        ['Cartão Nacional de Saúde', card.person.cartaoNacionalSaude],
      ],
    });
  }

  // A member without a `crm` gets null rather than an error.
  get(caminhos.cartaoCooperado, ({ member: { crm, person } }) =>
    crm ? { nome: person.nome, crm, dataAdmissao: '14/03/2008' } : null,
  );

  get('Cms/cartao/segunda-via/motivos', () => reasons);
  get(replacement, ({ member }) => requests(member));
  post<PedidoSegundaVia>(replacement, ({ member, body }) => {
    // Replacements are limited to cards of the 'singular' line. All checks come before the
    // protocol is opened, so a refused request leaves no protocol and no entry behind.
    const { card } = findCard(member, 'singular', body.carteira);
    if (!/^\S+@\S+\.\S+$/.test(body.emailRetorno)) {
      throw new Refusal('Confira os dados.', { email: 'E-mail inválido.' });
    }
    // Punctuation is ignored: '(11) 5555-0142' has ten digits and passes, while the same number
    // without its area code has eight and is refused. The second argument of the refusal ties the
    // message to the form field.
    if (body.telefoneRetorno.replace(/\D/g, '').length < 10) {
      throw new Refusal('Confira os dados.', { telefone: 'Informe o telefone com DDD.' });
    }
    if (!reasons.some(({ valor }) => valor === body.motivo)) throw new Refusal('Motivo inválido.');
    // One request per card. No route in this area takes an entry out again, so the first one keeps
    // blocking later ones.
    if (requests(member).some(({ carteira }) => carteira === card.numero)) {
      throw new Refusal('Já existe uma solicitação em andamento para este cartão.');
    }
    const numeroProtocolo = openProtocol(card.person, 'Segunda via de cartão');
    requests(member).push({ carteira: card.numero, protocolo: numeroProtocolo });
    return { numeroProtocolo };
  });
};
export default cards;

/** The insurer shows dependants their holder's dental card, too. */
function findCard(member: Member, line: Contract['line'], numero: string | undefined) {
  for (const contract of contractsOf(member, line)) {
    // For dental contracts the first card is added to the cards the member may see, as it is taken
    // to be the holder's. In other lines nothing is added. `slice` gives an empty list for a
    // contract without cards, where reading index 0 would give undefined.
    const holder = line === 'odonto' ? contract.cards.slice(0, 1) : [];
    const card = [...cardsOf(member, contract), ...holder].find((one) => one.numero === numero);
    if (card) return { card, contract };
  }
  throw new Refusal('Cartão não encontrado.', null, 404);
}
