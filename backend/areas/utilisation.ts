/*
 * Lists the care given under the member's selected card, filters it, and turns one guide into a
 * PDF. The routes start from careOf for the card that selected finds from the member and the
 * headers. The two listings cut a page of ten visits first and convert just those with guide,
 * while the PDF route works on the visit itself. The remaining routes supply the choices for the
 * filter form.
 */
import { somarDias } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  FiltroHistoricoUtilizacaoRequisicao,
  HistoricoUtilizacaoGuia,
} from '../../src/app/finance/utilisation/utilizacao.ts';
import { type Area, Refusal } from '../api.ts';
import {
  type Visit,
  careOf,
  costOf,
  kindsOfCare,
  pageOf,
  selected,
  specialties,
} from '../content/finance/care.ts';
import { brazilian } from '../dates.ts';
import { pdf } from '../pdf.ts';

/** The care that a cooperative's members have had. */
const utilisation: Area = ({ get, post }) => {
  const root = 'Singular/historico-utilizacao';

  get(root, ({ member, headers, query }) =>
    pageOf(careOf(selected(member, headers).card), query.pagina, 10).map(guide),
  );

  post<FiltroHistoricoUtilizacaoRequisicao>(`${root}/filtro`, ({ member, headers, body }) => {
    const { ano, mes, codigoEspecialidade, tiposAtendimento } = body;
    // Year, month, kind and specialty are optional: a zero or empty value lets any visit through.
    // The list of beneficiaries is not, and an empty one matches nothing. Year and month are cut
    // from the date text, so 2024-03-10 gives 2024 and 3.
    const found = careOf(selected(member, headers).card).filter(
      ({ date, kind, specialty, card }) =>
        body.beneficiarios.includes(card.numero) &&
        (!ano || ano === Number(date.slice(0, 4))) &&
        (!mes || mes === Number(date.slice(5, 7))) &&
        (!tiposAtendimento.length || tiposAtendimento.some((one) => mesmoCodigo(one, kind))) &&
        (!codigoEspecialidade || specialty === specialties[Number(codigoEspecialidade) - 1]),
    );
    return pageOf(found, body.pagina, 10).map(guide);
  });

  get(`${root}/filtros-atendimentos`, () => kindsOfCare);

  // Codes count from 1, which keeps 0 free to mean no choice; the filter subtracts 1 again, so
  // code 1 finds specialties[0].
  get(`${root}/especialidades`, () =>
    specialties.map((name, index) => ({ codigoEspecialidade: index + 1, nomeEspecialidade: name })),
  );

  get(`${root}/pdf/:guide`, ({ member, headers, params }) => {
    // The search covers just the selected card's care, so a guide number from elsewhere ends in
    // the refusal.
    const visit = careOf(selected(member, headers).card).find((one) => one.guide === params.guide);
    if (!visit) throw new Refusal('Guia não encontrada.');
    return pdf(`Guia ${visit.guide}`, [
      `${visit.card.person.nome}, em ${brazilian(visit.date)}, ${visit.provider}`,
      ...visit.services.map(({ name, amount }) => `${name}: ${formatarDinheiro(amount)}`),
    ]).toString('base64');
  });
};

export default utilisation;

/**
 * Flattens a visit into the shape the listings return. The request and due dates are derived from
 * the visit: care on 2024-03-10 gives 2024-03-05 and 2024-05-04. A visit without a doctor leaves
 * executante empty but still gets a fixed name as solicitante.
 */
function guide(visit: Visit): HistoricoUtilizacaoGuia {
  const { date, card, provider } = visit;
  return {
    numeroGuia: visit.guide,
    codigoPrestador: visit.providerCode,
    valorGuia: costOf(visit),
    dataAtendimento: `${date}T10:00:00`,
    tipoAtendimento: String(visit.kind),
    especialidade: visit.specialty,
    prestador: provider,
    executante: visit.doctor,
    beneficiario: card.person.nome,
    numeroCarteira: card.numero,
    datasolicitacao: somarDias(date, -5),
    dataVencimento: somarDias(date, 55),
    solicitante: visit.doctor ?? 'Helena Duarte',
    procedimentos: visit.services.map(({ code, name }) => ({
      nomeProcedimento: name,
      prestador: provider,
      dataExecucao: date,
      codigoProcedimento: code,
      quantidade: 1,
      tipoRecurso: 'Credenciado',
    })),
  };
}
