/*
 * Shows a doctor's recent guides in two views, a production summary with totals and a searchable
 * list of authorisations, and serves the code tables. Both views draw on one list of sample visits
 * that all doctors share; the doctor's own name is filled in as each answer is built. Visits store
 * a day offset instead of a date, so they stay recent however long the program runs.
 */
import { caminhos } from '#core/config/caminhos';
import type { Area } from '../api.ts';
import { pick } from '../content/network.ts';
import { diseases, procedures } from '../content/professional/codes.ts';
import { patients, serviceOf } from '../content/professional/practice.ts';
import { brazilian, day, moment } from '../dates.ts';
import { forDoctors } from '../doctors.ts';
import { serveIndex } from '../search-index.ts';
import { plain } from '../text.ts';

interface Search {
  busca: string;
  dataInicio: string | null;
  dataFim: string | null;
  situacao: string[];
  pagina: number;
}

const clinic = 'Clínica Coração Sereno';
const pageSize = 12;
/**
 * The 26 visits go back two days at a time, from today to 50 days ago, and guide numbers fall by
 * 17: 30418800, then 30418783. Every third visit uses service 0. The card number depends on the
 * position within `patients`, so it repeats together with the patient.
 */
const visits = Array.from({ length: 26 }, (_, i) => ({
  ...serviceOf(i % 3 ? i : 0),
  ago: -2 * i,
  guide: String(30418800 - i * 17),
  patient: pick(patients, i),
  card: `0865000124${7010000 + (i % patients.length)}`,
  status: pick(['1', '1', '3', '2', '1', '5'], i),
}));
/** Turns "MM/DD/YYYY" into "YYYY-MM-DD". */
const asDay = (date: string) => date.replace(/(\d+)\/(\d+)\/(\d+)/, '$3-$1-$2');

/** A doctor's recent guides, and the code tables of diseases and procedures. */
const doctorPractice: Area = (api) => {
  const { get, post } = api;
  // Each table is served under two index names with the same content.
  serveIndex(api, ['cid10prd-index', 'cid10hom-index'], () => diseases);
  serveIndex(api, ['tussprd-index', 'tusshom-index'], () => procedures);

  post<{ dtIni: string; dtFim: string; tipoAtendimento: string[] }>(
    caminhos.previaProducao,
    ({ member, body }) => {
      // Days are compared as text, which works only with the year first; hence `asDay`, which
      // turns "03/05/2030" into "2030-03-05". Both ends of the range are included.
      const found = visits.filter(
        ({ ago, kind }) =>
          day(ago) >= asDay(body.dtIni) &&
          day(ago) <= asDay(body.dtFim) &&
          body.tipoAtendimento.includes(kind),
      );
      const sum = (list: typeof visits) => list.reduce((total, { price }) => total + price, 0);
      // Every requested kind gets an entry, even when no visit fits; it then shows a count and a
      // sum of 0.
      const byKind = body.tipoAtendimento.map((kind) => {
        const list = found.filter((visit) => visit.kind === kind);
        return [kind, { quantidade: list.length, valorProcedimento: sum(list) }] as const;
      });
      return {
        resumoAtendimentosV2: { ...Object.fromEntries(byKind), total: { valorTotal: sum(found) } },
        previaProducao: found.map(({ guide, kind, patient, card, ago, price, name, code }) => ({
          numeroGuia: guide,
          tipoAtendimento: kind,
          beneficiario: patient,
          numeroCarteira: card,
          executante: member.name,
          solicitante: member.name,
          datasolicitacao: brazilian(day(ago - 3)),
          dataAtendimento: `${brazilian(day(ago))} 09:30:00`,
          dataVencimento: brazilian(day(ago + 30)),
          valorGuia: price,
          procedimentos: [
            {
              nomeProcedimento: name,
              prestador: clinic,
              dataExecucao: brazilian(day(ago)),
              codigoProcedimento: code,
              quantidade: 1,
              tipoRecurso: 'Próprio',
            },
          ],
        })),
      };
    },
  );

  // An empty list of statuses lets all through. A null start leaves the range open and a null end
  // means today. Pages hold 12 rows, so the 26 visits fill two pages and leave 2 for the third.
  // Only guides with status 1 or 2 carry a `senha`, the guide number without its first two digits,
  // and a validity of 60 days from the visit.
  post<Search>('Produto/vestra/autorizacoes/cooperado', ({ member, body }) =>
    visits
      .filter(({ patient, guide }) => plain(`${patient} ${guide}`).includes(plain(body.busca)))
      .filter(({ status }) => !body.situacao.length || body.situacao.includes(status))
      .filter(
        ({ ago }) => day(ago) >= (body.dataInicio ?? '') && day(ago) <= (body.dataFim ?? day()),
      )
      .slice((body.pagina - 1) * pageSize, body.pagina * pageSize)
      .map(({ guide, status, kind, patient, card, ago }) => ({
        guia: guide,
        status,
        tipoAtendimento: pick(['Plantão', 'Consulta', 'Exame', 'Internação'], Number(kind)),
        paciente: patient,
        ...(Number(status) <= 2 && { senha: guide.slice(2), dataValidade: moment(ago + 60) }),
        nomePlano: 'Vestra Pleno',
        protocolo: `304701${guide}`,
        carteira: card,
        prestador: clinic,
        dataSolicitacao: moment(ago),
        dataVencimento: moment(ago + 60),
        solicitante: member.name,
      })),
  );
  get('Produto/vestra/autorizacoes/cooperado/procedimento/:guide', ({ params }) =>
    visits
      .filter(({ guide }) => guide === params.guide)
      .map(({ code, name, status }) => {
        // Uses the same limit as the list above: status 1 or 2 allows one procedure, any other
        // none. As nothing counts as carried out, the balance equals the allowed quantity. An
        // unknown guide gives an empty list.
        const allowed = Number(status) <= 2 ? 1 : 0;
        return {
          codigoServico: code,
          nomeProcedimento: name,
          qtdAutorizado: allowed,
          qtdExecutado: 0,
          saldo: String(allowed),
        };
      }),
  );
};
export default forDoctors(doctorPractice);
