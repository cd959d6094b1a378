/*
 * Serves the dental provider guide as lookup lists, a paged search and a printable PDF, and takes
 * reports about providers. The search and the PDF both go through `near`, which checks the plan,
 * measures distances, filters and sorts; only the search then reshapes the rows with `asProvider`.
 * Reports are kept per member, so that the same one is not accepted twice.
 */
import { ESTADOS } from '#core/models/estados';
import { digitos } from '#core/text/digitos';
import type { ReportDePrestador } from '../../src/app/guides/dental-regional/dental/guia-odonto-models.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import {
  type Dentist,
  dentalAreas,
  dentalPlans,
  dentalQualifications,
  dentists,
  establishmentKinds,
  productGroups,
  reportReasons,
} from '../content/dental-network.ts';
import { contractsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import { kilometres } from '../search-index.ts';
import { plain } from '../text.ts';

/**
 * The limit itself is outside: a dentist at exactly 50 km is left out.
 */
const REACH_IN_KM = 50;

/**
 * Each member has a separate set, so two members can report the same provider for the same reason.
 */
const reports = perMember(() => new Set<string>());

/** The dental provider guide, and what members report about its providers. */
const dentalGuide: Area = ({ get, post, files }) => {
  // With a card number, the plan is that of the contract holding the card; without one, it is that
  // of the contract where the member personally has a card. The answer is null if no contract fits
  // or its registration is not among the dental plans.
  get('guiaodonto/produto-beneficiario', ({ member, query }) => {
    const plan = contractsOf(member, 'odonto').find(({ cards }) =>
      cards.some(({ numero, person }) =>
        query.carteirinha ? numero === query.carteirinha : person === member.person,
      ),
    )?.plan;
    return dentalPlans.find(({ registroANS }) => registroANS === plan?.codigoRegistroAns) ?? null;
  });
  get('guiaodonto/grupos-produto', () => productGroups);
  // A missing or empty group returns all the plans. Query values are text, hence the conversion of
  // the plan's group code.
  get('guiaodonto/planos', ({ query: { codigoGrupoProduto: group } }) =>
    dentalPlans.filter((plan) => !group || String(plan.codigoGrupoProduto) === group),
  );
  get('guiaodonto/planos-atendidos', () => dentalPlans);
  get('guiaodonto/tipos-estabelecimento', () => establishmentKinds);
  get('guiaodonto/qualificacoes', () => dentalQualifications);
  get('guiaodonto/areas-atuacao', () => dentalAreas);
  get('guiaodonto/estados', () => Object.keys(ESTADOS).map((codigo) => ({ codigo, nome: codigo })));

  get('guiaodonto/prestadores', ({ query }) => {
    const found = near(query);
    // Missing, zero or non-numeric values fall back to page 1 and 16 rows. With 33 dentists found
    // that makes 3 pages, the last with a single row; with none found, `totalPages` is 0.
    const [page, size] = [Number(query.page) || 1, Number(query.pageSize) || 16];
    const data = found.slice((page - 1) * size, page * size).map(asProvider);
    return Response.json({
      data,
      hasNotifications: false,
      page,
      totalPages: Math.ceil(found.length / size),
    });
  });

  post<Record<string, string>>('guiaodonto/guia-impresso-pdf', ({ body }) => {
    // The body carries the same parameters as the search query, so an unknown plan is refused
    // before a PDF is made. Since `near` sorts by distance, the 30 lines that are printed are the
    // nearest dentists.
    const lines = near(body).map(
      ({ nome, street, phone }) =>
        `${nome} - ${street.logradouro}, ${street.numero} - (11) ${phone}`,
    );
    const content = pdf('Rede credenciada odontológica', [
      `Perto de ${body.enderecoBusca}`,
      ...lines.slice(0, 30),
    ]);
    return { url: files.save('rede-credenciada-odonto.pdf', content, 'application/pdf') };
  });

  get('Produto/dezeviz/report-notification/issuesType/:produto', () => reportReasons);
  post<ReportDePrestador>('Produto/dezeviz/report-notification', ({ member, body }) => {
    // Both parts are needed: at least one reason, and a provider whose document belongs to a known
    // dentist. The code below relies on this when it reads them.
    if (
      !body.issues?.length ||
      !dentists.some(({ document }) => document === body.provider?.document)
    ) {
      throw new Refusal('Informe o prestador e o motivo.', null, 400);
    }
    // The key is the provider's document followed by the reason ids in the order sent. Reporting
    // the same provider for another reason gives a different key and is accepted.
    const report = [body.provider.document, ...body.issues.map(({ id }) => id)].join();
    if (reports(member).has(report)) throw new Refusal('Notificação já registrada.');
    reports(member).add(report);
    return true;
  });
};
export default dentalGuide;

/** The dentists that fit the query, the nearest first. An empty parameter, or "0", leaves none out. */
function near(query: Record<string, string | undefined>): (Dentist & { far: number })[] {
  if (!dentalPlans.some(({ codigo }) => String(codigo) === String(query.codigoPlano)))
    throw new Refusal('Plano não encontrado.');
  // Compares as text, so a numeric code matches a query string. For a dentist with several areas,
  // one matching area is enough.
  const among = (wanted: string | undefined, ...values: (string | number | undefined)[]) =>
    !wanted || String(wanted) === '0' || values.map(String).includes(String(wanted));
  // The distance is worked out first because both the filter and the sort need it. `map` builds a
  // new array, so sorting leaves the shared `dentists` list in its order.
  return dentists
    .map((dentist) => ({
      ...dentist,
      far: kilometres([Number(query.latitude), Number(query.longitude)], dentist.street.point),
    }))
    .filter(
      (dentist) =>
        dentist.far < REACH_IN_KM &&
        plain(dentist.nome).includes(plain(query.nomePrestador ?? '')) &&
        among(query.codigoAreaAtuacao, ...dentist.areas.map(({ codigo }) => codigo)) &&
        among(query.codigoQualificacao, dentist.qualification) &&
        among(query.codigoTipoEstabelecimento, dentist.kind.codigo) &&
        among(query.cnpj, dentist.document) &&
        among(query.cro, dentist.cro) &&
        among(query.ufCro, 'SP'),
    )
    .sort((one, other) => one.far - other.far);
}

/** Writes a dentist as the real back end does: in capitals, and with the postcode in the street. */
function asProvider({ nome, street, far, ...dentist }: Dentist & { far: number }) {
  // A document longer than 11 characters belongs to a company, as a CPF has 11 digits and a CNPJ
  // 14. Coordinates and distance go out as text, the distance with two decimals, so 3.456 becomes
  // "3.46".
  return {
    nome: nome.toUpperCase(),
    razaoSocial: (dentist.document.length > 11 ? `${nome} Ltda` : nome).toUpperCase(),
    cpfCnpj: dentist.document,
    cro: dentist.cro,
    ufCro: 'SP',
    tipoEstabelecimento: dentist.kind.nome.toUpperCase(),
    rede: 1,
    locaisAtendimento: [
      {
        endereco: {
          logradouro: `${street.logradouro}, ${street.numero} CEP ${street.cep}`.toUpperCase(),
          bairro: street.bairro.toUpperCase(),
          cidade: street.cidade.toUpperCase(),
          uf: 'SP',
          latitude: String(street.point[0]),
          longitude: String(street.point[1]),
          distancia: far.toFixed(2),
        },
        telefone: [{ ddd: '11', numero: digitos(dentist.phone) }],
        areasAtuacao: dentist.areas.map((area) => ({
          descricaoAreaAtuacao: area.nome.toUpperCase(),
          codigoQualificacao: dentist.qualification,
        })),
      },
    ],
  };
}
