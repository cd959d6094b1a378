/*
 * Answers a doctor's requests for monthly production, capital quota, social security and income
 * statements. Nearly everything is derived from an age, the number of months back from the current
 * one: `ageOf` turns a requested period into it, and `monthsAgo` and `written` turn it back into
 * dates and labels. A doctor goes from a month's statement to the services behind one of its
 * events, and from there to the single guides, with the event code carrying the month along.
 * Nothing is stored here, so each answer is computed afresh.
 */
import { caminhos } from '#core/config/caminhos';
import { type Area, Refusal } from '../api.ts';
import { pick } from '../content/network.ts';
import {
  ageOf,
  monthsAgo,
  patients,
  producedIn,
  services,
  servicesOf,
  written,
} from '../content/professional/practice.ts';
import { forDoctors } from '../doctors.ts';
import type { Member } from '../members.ts';
import { pdf } from '../pdf.ts';

const events = [
  ['101', 'Consultas'],
  ['102', 'Exames'],
  ['103', 'Internações'],
] as const;
const inssCeiling = 8157.41;
/**
 * Gives text, not a number: 1234.5 becomes "1.234,50". Fields that the client gets as numbers must
 * not go through it.
 */
const money = (value: number) =>
  value.toLocaleString('pt-BR', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
/**
 * Whether there is a statement of the month so many months ago: the current month is not closed yet, and the
 * doctor joined two years ago.
 */
const isClosed = (age: number) => age >= 1 && age <= 24;
/**
 * The balance shrinks by 350 for each month back: 48200 now, 47150 three months ago.
 */
const quota = (age: number) => 48200 - age * 350;
/**
 * A month is paid on the 20th of the month after it, hence `age - 1`: last month's production is
 * paid this month. The written month is turned round to get an ISO date, so "05/2024" becomes
 * "2024-05-20".
 */
const payday = (age: number) =>
  `${written(monthsAgo(age - 1))
    .split('/')
    .reverse()
    .join('-')}-20`;

/**
 * The PDF is encoded as base64 so that it can travel as a string inside a JSON answer.
 */
function document(title: string, member: Member, line: string): string {
  return pdf(title, [`Cooperado: ${member.name}`, line]).toString('base64');
}

/**
 * Guide numbers count up from the service code, which must therefore be numeric: code 500 gives
 * 78-500, 78-501 and so on. The day wraps after 28, so that it exists in every month, February
 * included.
 */
function guides(code: string, count: number, price: number) {
  return Array.from({ length: count }, (_, i) => ({
    numeroGuia: `78-${Number(code) + i}`,
    nomeCliente: pick(patients, i),
    dataAtendimento: `${String((i % 28) + 1).padStart(2, '0')}/${written(monthsAgo(1))}`,
    valor: money(price),
  }));
}

/**
 * On-call work, event 201, is taken out of the month's total and shown as a category of its own.
 * The first category gets the remainder, so the two always add up to the total.
 */
function statement(age: number) {
  // The age is appended to the code so that a later request for the event's services still knows
  // the month. `servicesOfEvent` splits it off again, so both must keep the same format.
  const event = (codigoEvento: string, nome: string) => ({
    codigoEvento: `${codigoEvento}-${age}`,
    nome,
    valor: producedIn(age, codigoEvento),
    existeDetalhamento: 'S',
  });
  const onCall = producedIn(age, '201');
  return {
    ...monthsAgo(age),
    total: producedIn(age),
    dataPagamento: payday(age),
    listaCategorias: [
      {
        categoriaEvento: 'Atendimentos',
        total: producedIn(age) - onCall,
        listaEventos: events.map(([code, name]) => event(code, name)),
      },
      { categoriaEvento: 'Plantões', total: onCall, listaEventos: [event('201', 'Plantões')] },
    ],
  };
}

/** The services behind an event of the statement. Its code ends with how many months ago it was: "101-2". */
function servicesOfEvent(code = '') {
  // A code without a suffix, such as "101", is taken to mean last month.
  const [event, age = '1'] = code.split('-');
  return servicesOf(Number(age)).filter((service) => service.event === event);
}

/** What a cooperated doctor has produced, earned and paid. */
const doctorStatements: Area = ({ get }) => {
  get('Profissional/resumo-extrato', ({ query }) => {
    const age = query.periodo ? ageOf(query.periodo) : 1;
    // The four values run from the oldest month to the requested one, so the last of them equals
    // `valor`. For age 1 they are those of ages 4, 3, 2 and 1.
    const summary = (tipo: number, value: (age: number) => number) => ({
      tipo,
      dataPeriodo: monthsAgo(age),
      valor: value(age),
      valores: [3, 2, 1, 0].map((i) => value(age + i)),
    });
    // Production is left out while the month is still open, so a request for the current month
    // gets only types 2 and 4. Type 2 is 20% of the ceiling, rounded to cents: 8157.41 * 20 rounds
    // to 163148, which gives 1631.48.
    return [
      ...(isClosed(age) ? [summary(1, (month) => producedIn(month))] : []),
      summary(2, () => Math.round(inssCeiling * 20) / 100),
      summary(4, quota),
    ];
  });

  get('Profissional/producao-medica/:period', ({ params }) => {
    const age = ageOf(params.period);
    // Only the detailed report depends on the requested month, and is null if that is not closed.
    // The short list below it shows the last four closed months whatever was asked.
    return {
      relatorioSintetico: isClosed(age) ? statement(age) : null,
      resumoRelatorioSintetico: [4, 3, 2, 1].map((month) => ({
        ...monthsAgo(month),
        valor: money(producedIn(month)),
      })),
    };
  });
  // The event code is handed back with its age suffix, because the guides route needs it together
  // with `idServico`.
  get('Profissional/producao-medica/servicos/:event', ({ params }) =>
    servicesOfEvent(params.event).map(({ code, name, count, total }) => ({
      codigoEvento: params.event,
      idServico: code,
      nomeServico: name,
      quantidadeServicos: count,
      valor: total,
    })),
  );
  // An unknown service or event gives an empty list, not a refusal.
  get('Profissional/producao-medica/guias/:event/:service', ({ params }) =>
    servicesOfEvent(params.event)
      .filter(({ code }) => code === params.service)
      .flatMap(({ code, count, price }) => guides(code, count, price)),
  );
  get('profissional/producao-medica-pdf/:period', ({ member, params }) => {
    const age = ageOf(params.period);
    return isClosed(age)
      ? document(
          `Produção médica de ${written(monthsAgo(age))}`,
          member,
          `Líquido a receber: R$ ${money(producedIn(age))}`,
        )
      : null;
  });
  // The kind in the path is not read: each kind gets the same list, without the first two
  // services.
  get(`${caminhos.servicosPrestados}/:kind`, () =>
    services.slice(2).map(({ code, name, count, price }) => ({
      quantidadeServicos: String(count),
      nomeServicos: name,
      valorTotal: money(count * price),
      paciente: guides(code, count, price),
    })),
  );

  get('Profissional/extrato-cotacapital', ({ member }) => ({
    listaExtratos: [1, 2, 3, 4].map((age) => ({
      ...monthsAgo(age),
      arquivoPdf: document('Extrato de cota capital', member, `Saldo: R$ ${money(quota(age))}`),
    })),
  }));
  // Going back 12 and 24 months always lands in the two calendar years before this one, and only
  // the year is used. The income is last month's production times twelve.
  get('Profissional/extrato-irpf', ({ member }) => ({
    listaExtratos: [12, 24].map(monthsAgo).map(({ ano }) => ({
      ano,
      arquivoPdf: document(
        `Informe de rendimentos de ${ano}`,
        member,
        `Rendimentos tributáveis: R$ ${money(producedIn(1) * 12)}`,
      ),
    })),
  }));
  get('Profissional/extrato-inss/:period', ({ member, params }) => {
    const age = ageOf(params.period);
    // Here a month without a statement is a 404, whereas the production routes answer it with
    // null.
    if (!isClosed(age)) throw new Refusal('Extrato não encontrado.', null, 404);
    const paid = { base: inssCeiling, contribuicao: Math.round(inssCeiling * 20) / 100 };
    return {
      nome: member.name,
      inss: '11928374650',
      pis: '120.48213.55-7',
      competencia: written(monthsAgo(age)),
      dataCredito: payday(age),
      tetoMaxContribuicaoInss: inssCeiling,
      contribuicoesOutrasFontes: 0,
      saldo: inssCeiling,
      contribuicaoEmpresa: { pessoaFisica: paid, total: paid },
    };
  });
  // The last three closed months, newest first, as labels.
  get('Profissional/demonstrativo-ise/competencias', () => [1, 2, 3].map(monthsAgo).map(written));
  get('Profissional/demonstrativo-ise/:month', ({ member, params }) => ({
    nome: `demonstrativo-ise-${params.month}`,
    arquivoBase64: document('Demonstrativo ISE', member, 'Índice apurado: 92%'),
  }));
};
export default forDoctors(doctorStatements);
