/*
 * Answers requests about a member's health orders: filtered lists, details, procedures, refusal
 * letters, follow-up orders, cancelling and the sending of documents. The routes reach orders
 * through the health cards the member may act for, so a number outside those cards ends in a 404.
 * Each card's list is kept in memory after its first use, and the routes change the stored orders
 * in place, so later reads see a cancellation or a release. `releaseOrder` and `ordersOfCard` give
 * other modules access to the same stored orders.
 */
import {
  type AutorizacaoComplementar,
  type EnvioDeDocumentos,
  type FiltroAutorizacaoDezeviZaude,
  aguardaLiberacao,
} from '../../src/app/lines/health/autorizacao-dezevi-zaude.ts';
import { type Area, Refusal } from '../api.ts';
import { type Order, passwordOf, seedOrders } from '../content/authorisations/insurer-orders.ts';
import { insurerSituations } from '../content/authorisations/situations.ts';
import { moment } from '../dates.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card } from '../people/records.ts';
import { newProtocol } from '../registration/protocol.ts';

const base = 'Produto/dezeviz/saude/autorizacoes';
/**
 * The key is the card object itself, not its number. A copy of a card would therefore start again
 * with freshly seeded orders, and an entry can go once its card is no longer referenced.
 */
const written = new WeakMap<Card, Order[]>();

/** The orders of the insurer's health members. */
const authorisations: Area = ({ get, post, put }) => {
  get('Cms/dezeviz/saude/autorizacao/situacoes', () => insurerSituations);
  get(`${base}/links/ouvidoria`, () => 'https://www.exemplo.com.br/ouvidoria');

  post<Partial<FiltroAutorizacaoDezeviZaude>>(base, ({ member, body }) => {
    const { cpf, search, situacoes, page = 1, pageSize = 12 } = body;
    // An empty term matches each order, because every string includes ''.
    const term = (search ?? '').trim().toLowerCase();
    // Filtering comes before the cut, so pages count matching orders. Pages start at 1: page 2
    // with size 12 takes positions 12 to 23. A missing `cpf` and a missing or empty `situacoes`
    // switch their filters off.
    return ordersOf(member)
      .filter(({ segurado }) => cpf === undefined || segurado.cpf === cpf)
      .filter(({ status }) => !situacoes?.length || situacoes.includes(status))
      .filter(({ numero, tipoAtendimento, localAtendimento }) =>
        `${numero} ${tipoAtendimento?.replace('_', ' ')} ${localAtendimento?.nomePrestador}`
          .toLowerCase()
          .includes(term),
      )
      .slice((page - 1) * pageSize, page * pageSize)
      .map(withoutProcedures);
  });

  get(`${base}/:numero`, ({ member, params }) => withoutProcedures(find(member, params.numero)));

  get(`${base}/detalhe/:numero`, ({ member, params }) => {
    const { status, subStatus } = find(member, params.numero);
    // The order stores its sub-status as text, such as '5', and this answer turns it into the
    // number 5.
    return { status, substatus: Number(subStatus) };
  });

  get(`${base}/procedimentos/:numero`, ({ member, params }) => ({
    itensProcedimento: find(member, params.numero).procedures,
  }));

  get(`${base}/carta-negativa/:numero`, ({ member, params }) => {
    const { numero, segurado, procedures } = find(member, params.numero);
    // The letter names the refused procedures alone. If none was refused, the answer is an empty
    // list and no PDF is made.
    const refused = procedures.filter(({ indSituacao }) => indSituacao === 'Negado');
    const lines = [
      `Pedido ${numero}, de ${segurado.nome}`,
      ...refused.map(({ descricao }) => `${descricao}: fora do rol de cobertura obrigatória.`),
    ];
    return {
      relatorioBase64: refused.length ? [pdf('Carta de negativa', lines).toString('base64')] : [],
    };
  });

  get(`${base}/:numero/complementares`, ({ member, params }) =>
    complementsOf(find(member, params.numero)),
  );

  get(`${base}/:numero/complementares/:id`, ({ member, params }) => {
    // The follow-up orders are built anew for each request. Looking one up by id works because the
    // ids derive from the order's number and not from a counter.
    const complement = complementsOf(find(member, params.numero)).find(
      ({ id }) => id === params.id,
    );
    if (!complement) throw new Refusal('Autorização não encontrada.', null, 404);
    return complement;
  });

  get(`${base}/cancelar/:numero`, ({ member, params, query }) => {
    const order = find(member, params.numero);
    // An order that no longer waits, or a CPF other than the insured person's, gives `false` and
    // changes nothing. An unknown number has already ended in the 404 of `find`.
    if (!aguardaLiberacao(order) || order.segurado.cpf !== query.cpfSelecionado) return false;
    settle(order, { status: 'Cancelado', subStatus: '5' }, 'Cancelado');
    return true;
  });

  put<EnvioDeDocumentos>(`${base}/envioDocumento`, ({ member, body }) => {
    const order = find(member, body.numeroAutorizacao);
    if (!order.indEnvioWhats) throw new Refusal('Este pedido não aguarda documentos.');
    // One attachment with a non-empty `url` is enough. The order records that documents came and
    // when, but not the attachments themselves.
    if (!body.anexos.some(({ url }) => url)) throw new Refusal('Anexe ao menos um documento.');
    Object.assign(order, { indEnvioDoc: true, ultimaAtualizacao: moment(0) });
    return true;
  });
};
export default authorisations;

/** Authorises an order that waited for the member's face to be recognised. */
export function releaseOrder(member: Member, numero: string | undefined): void {
  const order = ordersOf(member).find((order) => order.numero === numero);
  // An unknown number or an order that is not waiting is left as it is, without an error.
  if (!order || !aguardaLiberacao(order)) return;
  settle(
    order,
    { status: 'Autorizado', subStatus: '1', senha: passwordOf(order.numero) },
    'Aprovado',
  );
}

/** The card's orders. This is the stored list itself: callers add a new order at its front. */
export function ordersOfCard(card: Card): Order[] {
  // Seeds are made on the first call for a card. Later calls must return that same array, or
  // orders added by callers and changes of status would be lost.
  const orders = written.get(card) ?? seedOrders(card);
  written.set(card, orders);
  return orders;
}

export function cardsToActFor(member: Member): Card[] {
  return contractsOf(member, 'saude').flatMap((contract) => cardsOf(member, contract));
}

function ordersOf(member: Member): Order[] {
  return cardsToActFor(member).flatMap(ordersOfCard);
}

/**
 * Searches just the orders the member may act for and throws instead of returning undefined, so
 * callers can use the result directly.
 */
function find(member: Member, numero: string): Order {
  const order = ordersOf(member).find((order) => order.numero === numero);
  if (!order) throw new Refusal('Autorização não encontrada.', null, 404);
  return order;
}

/**
 * Changes the stored order itself and gives all its procedures the same situation, whatever they
 * had before. Routes that read procedures, such as the refusal letter, depend on the two staying
 * in step.
 */
function settle(order: Order, outcome: Partial<Order>, indSituacao: string): void {
  Object.assign(order, outcome, { ultimaAtualizacao: moment(0) });
  for (const procedure of order.procedures) procedure.indSituacao = indSituacao;
}

function withoutProcedures(order: Order) {
  // The copy keeps the stored order intact. JSON leaves out a property that is undefined, so the
  // list stays short.
  return { ...order, procedures: undefined };
}

function complementsOf(order: Order): AutorizacaoComplementar[] {
  const { tipoAtendimento, segurado, prestadorSolicitante, numero } = order;
  const seeds = [
    ['Autorizado', 'SESSÕES_ADICIONAIS DE FISIOTERAPIA'],
    ['Negado', 'SESSÃO_DE PILATES'],
  ];
  // Without `flagPossuiSequencia` there are no follow-ups. For order 500 the first has id 5001 and
  // sequence number 2 and is authorised, with a password derived from that id. The second has id
  // 5002 and sequence number 3 and is refused, so its password and issue time are null.
  return (order.flagPossuiSequencia ? seeds : []).map(([status, procedimento], index) => ({
    id: `${numero}${index + 1}`,
    numeroSequencia: index + 2,
    status,
    procedimento,
    tipoAtendimento,
    segurado,
    prestadorSolicitante,
    senha: index ? null : passwordOf(`${numero}1`),
    emissao: index ? null : moment(-2),
    protocolo: newProtocol(-4 - index, 7310 + index),
    dataSolicitacao: moment(-4 - index),
    ultimaAtualizacao: moment(-2 - index),
  }));
}
