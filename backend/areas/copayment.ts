/*
 * Shows what a member's family pays in co-payments, by month, card, visit and service, and handles
 * requests to be exempted from them. Amounts are worked out from the care records on each request:
 * `family` or `selected` picks the cards, `inMonth` the visits, and `total` the share to pay.
 * Statements follow the same path and end as a PDF in base64. Exemption requests are the only
 * stored data, kept per card number for as long as this area's closure lives.
 */
import { caminhosFinanceiro as paths } from '#core/config/caminhos';
import { formatarDinheiro } from '#core/text/dinheiro';
import type {
  GuiaCoparticipacao,
  IsencaoCoparticipacao,
  MesDeIsencoes,
  SolicitacaoIsencaoCoparticipacao,
} from '../../src/app/finance/copayment/coparticipacao.ts';
import { type Area, type MemberCall, Refusal } from '../api.ts';
import { monthDay } from '../content/finance/bills.ts';
import { type Visit, careOf, costOf, pageOf, selected } from '../content/finance/care.ts';
import { brazilian, day } from '../dates.ts';
import { type Member, cardsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card } from '../people/records.ts';

/** What a cooperative's members pay for their care, and their requests for an exemption from it. */
const copayment: Area = ({ get, post }) => {
  const root = 'GestaoFinanceira/extratos-coparticipacao';

  get(root, (call) => {
    const { ano, mes, pagina } = call.query;
    // The twelve offsets run from 0 to -11, and months outside them can't be asked for. With `mes`
    // the year must match too, so a month without `ano` gives nothing. `mes` stays two-digit text
    // because `inMonth` compares it with the date's text. Filtering comes first, which avoids
    // totalling months that are then dropped.
    const months = Array.from({ length: 12 }, (_, age) => monthDay(-age, 1))
      .map((first) => ({ ano: Number(first.slice(0, 4)), mes: first.slice(5, 7) }))
      .filter((month) => !mes || (month.mes === mes && month.ano === Number(ano)))
      .map((month) => ({
        ...month,
        valorTotal: total(family(call).flatMap((card) => inMonth(card, month))),
      }));
    return pageOf(months, pagina, 6);
  });

  get(`${root}/beneficiarios`, (call) =>
    family(call).map((card) => ({
      numeroCarteira: card.numero,
      nome: card.person.nome,
      titular: card.parentesco === 'Titular' ? 'S' : 'N',
      valorTotal: total(inMonth(card, call.query)),
    })),
  );

  // Covers the selected card alone; the visits of other family members appear once their card is
  // selected.
  get(`${root}/beneficiarios/guias`, ({ member, headers, query }) =>
    inMonth(selected(member, headers).card, query).map((visit): GuiaCoparticipacao => ({
      codigoGuia: visit.guide,
      data: brazilian(visit.date),
      codigoPrestador: visit.providerCode,
      nomePrestador: visit.provider,
      valor: total([visit]),
      cpf: visit.card.person.cpf,
    })),
  );

  get(`${root}/beneficiarios/guias/:guide/servicos`, ({ member, headers, params }) =>
    careOf(selected(member, headers).card)
      .find(({ guide }) => guide === params.guide)
      ?.services.map(({ name, amount }) => ({
        descricao: name,
        quantidade: 1,
        valor: share(amount),
      })),
  );

  // `carteiras` can only narrow the family's cards, so a number from outside has no effect. If
  // nothing is left, `statement` refuses.
  post<{ ano: number; mes: string; carteiras: string[] }>(
    `${root}/beneficiarios/guias/pdf`,
    (call) =>
      statement(
        family(call)
          .filter(({ numero }) => call.body.carteiras.includes(numero))
          .flatMap((card) => inMonth(card, call.body)),
      ),
  );

  // Only `codigoGuia` is read from the body. The visit is sought in all the care of the family,
  // whatever its month.
  post<GuiaCoparticipacao>(`${root}/beneficiarios/guia/pdf`, (call) =>
    statement(
      family(call)
        .flatMap(careOf)
        .filter(({ guide }) => guide === call.body.codigoGuia),
    ),
  );

  // Keyed by card and not by member, so a holder and a dependant who may both use a card see the
  // same requests.
  const exemptions = new Map<string, IsencaoCoparticipacao[]>();
  // Raised before use, so the first new request gets 48211.
  let lastProtocol = 48210;

  // Refuses a card that isn't among those of the member's contracts, and a missing number as well.
  // The first call for a card creates its list with one approved request. The stored array itself
  // is returned, which is why the POST handler can add to it directly.
  function exemptionsOf(member: Member, numero = ''): IsencaoCoparticipacao[] {
    const cards = member.contracts.flatMap((contract) => cardsOf(member, contract));
    if (!cards.some((card) => card.numero === numero)) throw new Refusal('Cartão não encontrado.');
    const list = exemptions.get(numero) ?? [
      {
        ...request(47102, 'Hospital Santa Clara', day(-9)),
        codigoSituacao: 3,
        situacao: 'Aprovada',
        parecer: 'Atendimento de urgência confirmado. O valor não será cobrado.',
      },
    ];
    exemptions.set(numero, list);
    return list;
  }

  get(paths.isencaoCoparticipacao, ({ member, query }): MesDeIsencoes[] => {
    const anoAtendimento = Number(query.ano);
    const ofYear = exemptionsOf(member, query.numeroCarteira).filter(
      (one) => one.anoAtendimento === anoAtendimento,
    );
    // Groups the year's requests by month, latest month first. Requests from months 3, 5 and 3
    // give month 5 with one and month 3 with two.
    return [...new Set(ofYear.map(({ mesAtendimento }) => mesAtendimento))]
      .sort((a, b) => b - a)
      .map((mesAtendimento) => {
        const solicitacoes = ofYear.filter((one) => one.mesAtendimento === mesAtendimento);
        return { mesAtendimento, anoAtendimento, quantidade: solicitacoes.length, solicitacoes };
      });
  });

  post<SolicitacaoIsencaoCoparticipacao>(paths.isencaoCoparticipacao, ({ member, body }) => {
    // Cuts off a time if there is one, so the later comparison is between plain dates.
    const date = body.dataAtendimento.slice(0, 10);
    if (!body.nomePrestador.trim() || !body.anexos.length || !date) {
      throw new Refusal('Informe o prestador e a data, e anexe ao menos um documento.');
    }
    if (!body.anexos.every(({ url }) => url)) throw new Refusal('Um documento não foi recebido.');
    // Dates written as year, month and day sort as text in calendar order. Today itself is
    // accepted.
    if (date > day()) throw new Refusal('A data do atendimento não pode ser futura.');
    // The number is taken before the card is checked, so a refused card leaves a gap in the
    // sequence. `unshift` puts the newest request first.
    const created = request(++lastProtocol, body.nomePrestador, date);
    exemptionsOf(member, body.numeroCarteira).unshift(created);
    return created;
  });
};

export default copayment;

/** The cards whose co-payments the member may see: holders see everybody's, dependants only their own. */
function family({ member, headers }: MemberCall<unknown>): Card[] {
  const { contract, card } = selected(member, headers);
  return contract.cards[0].person === member.person ? contract.cards : [card];
}

/**
 * The month needs two digits: '2031-4' wouldn't match a date in '2031-04'. The year may be a
 * number or text, as it is only written into the prefix.
 */
function inMonth(card: Card, { ano, mes }: { ano?: string | number; mes?: string }): Visit[] {
  return careOf(card).filter(({ date }) => date.startsWith(`${ano}-${mes}`));
}

/** The member's share: a fifth of what the care cost. */
function share(amount: number): number {
  // Multiplying by 20 gives the fifth in cents, which is rounded there: 87.53 gives 1750.6, then
  // 1751, then 17.51.
  return Math.round(amount * 20) / 100;
}

/**
 * Adds the costs first and rounds once. Two visits of 0.12 give 0.05 together, but rounded one by
 * one they would give 0.02 each. No visits give 0.
 */
function total(visits: Visit[]): number {
  return share(visits.reduce((sum, visit) => sum + costOf(visit), 0));
}

/**
 * Refuses with a 404 when there are no visits, so that no empty PDF is produced.
 */
function statement(visits: Visit[]) {
  if (!visits.length) throw new Refusal('Não há extrato para o período.', null, 404);
  const lines = visits.map(
    (visit) =>
      `${brazilian(visit.date)}, ${visit.card.person.nome}, ${visit.provider}: ${formatarDinheiro(total([visit]))}`,
  );
  return { arquivo: pdf('Extrato de coparticipação', lines).toString('base64'), linkUrl: null };
}

/**
 * Splits the date into numbers, so '2031-04-09' gives 2031, 4 and 9 without leading zeros. A new
 * request starts under analysis; `exemptionsOf` spreads this object and overrides the status for
 * its approved one.
 */
function request(id: number, nomePrestador: string, date: string): IsencaoCoparticipacao {
  const [anoAtendimento = 0, mesAtendimento = 0, diaAtendimento = 0] = date.split('-').map(Number);
  return {
    id,
    codigoSituacao: 1,
    situacao: 'Em análise',
    nomePrestador,
    diaAtendimento,
    mesAtendimento,
    anoAtendimento,
  };
}
