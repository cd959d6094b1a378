/*
 * Produces the yearly payment statements, the reimbursement statement and the care usage report,
 * and simulates sending them by e-mail. Each download route finds the contract or card in
 * question, checks the period, and hands a title and lines of text to report, which saves a PDF
 * and answers with its link. The app later passes that link back to an e-mail route, which only
 * checks that there is one. The tax extract differs: it returns the PDF itself as base64 and saves
 * nothing.
 */
import { lerDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import type { Relatorio } from '../../src/app/lines/payments/relatorio.ts';
import { type Area, Refusal } from '../api.ts';
import { type Billed, type Line, billedTo, findBilled } from '../content/finance/bills.ts';
import { day } from '../dates.ts';
import type { Member } from '../members.ts';
import { pdf } from '../pdf.ts';
import { maskEmail } from '../session.ts';

/**
 * Translates the line codes of the query into the names used for bills. An absent or unlisted code
 * gives undefined, which is passed on to findBilled.
 */
const lines: Record<string, Line> = {
  saude: 'saude',
  odonto: 'odonto',
  vida: 'vida',
  ramoselementares: 'residencial',
};

const nothing = 'Não encontramos pagamentos para o ano selecionado.';

/** The yearly statements, and the report of the care that members have had. */
const statements: Area = ({ files, get, post }) => {
  function report(title: string, text: string[]): Relatorio {
    return {
      downloadLink: files.save(`${title}.pdf`, pdf(title, text), 'application/pdf'),
      mensagem: 'Seu documento está pronto. Escolha como prefere recebê-lo.',
    };
  }

  // Refuses with the same message whether the contract or the year is missing. An absent year
  // becomes NaN, which is not among the closed years.
  function yearly(title: string, member: Member, billed: Billed | undefined, year?: string) {
    if (!billed || !closedYears().includes(Number(year))) throw new Refusal(nothing);
    return report(`${title} ${year}`, summary(member, billed));
  }

  const root = 'GestaoFinanceira';

  get(`${root}/informe-rendimentos`, ({ member, query }) => {
    const billed = findBilled(member, lines[query.codigoRamo ?? ''], query.carteirinha);
    return yearly('Informe de valores pagos', member, billed, query.ano);
  });

  get(`${root}/informe-rendimentos/previdencia`, ({ member, query }) => {
    const billed = billedTo(member).find(({ line }) => line === 'previdencia');
    return yearly('Informe de rendimentos', member, billed, query.ano);
  });

  get(`${root}/informe-quitacao`, ({ member, query }) => {
    const billed = findBilled(member, lines[query.codigoRamo ?? ''], query.numero);
    return yearly('Informe de quitação', member, billed, query.ano);
  });

  get(`${root}/demonstrativo-reembolso`, ({ member, query }) => {
    const isCovered = member.contracts.some(({ cards }) =>
      cards.some(({ numero }) => numero === query.carteirinha),
    );
    // Unlike the payment statements, this one covers the current year: in 2025 the choice is 2023,
    // 2024 and 2025.
    const years = [...closedYears().slice(-2), Number(day().slice(0, 4))];
    if (!isCovered || !years.includes(Number(query.ano))) {
      throw new Refusal('Não encontramos reembolsos para o ano selecionado.');
    }
    return report(`Demonstrativo de reembolso ${query.ano}`, [
      `Titular: ${member.name}`,
      `Total reembolsado: ${formatarDinheiro(1284.5)}`,
    ]);
  });

  // Each statement has an e-mail route under its own path, all with the same handler, which reads
  // nothing but the link in the body.
  for (const path of [
    'informe-rendimentos',
    'informe-rendimentos/previdencia',
    'informe-quitacao/:line',
    'demonstrativo-reembolso',
  ]) {
    post<Relatorio>(`${root}/${path}/enviar-email`, ({ member, body }) =>
      mail(member, body.downloadLink),
    );
  }

  get(`${root}/informe-valores-pagos/enviar-email`, ({ member, query }) =>
    mail(member, query.linkInformeValoresPagos && query.linkDemonstrativoReembolso),
  );

  get('Produto/vestra/irpf/anos', () => closedYears().map((ano) => ({ ano })));

  get('Produto/vestra/irpf/:year', ({ member, params, headers }) => {
    const billed = findBilled(member, 'singular', headers.get('planoSelecionado') ?? undefined);
    // Answers null where the other statements throw a Refusal.
    if (!billed || !closedYears().includes(Number(params.year))) return null;
    return pdf(`Extrato de IRPF ${params.year}`, summary(member, billed)).toString('base64');
  });

  get('Relatorio/utilizacao/email', ({ member, query }) => mail(member, query.link));

  get('Relatorio/utilizacao/:line', ({ member, params, query }) => {
    const isByDays = query.tipoPeriodo === '1';
    // A half-year starts in January or July: semester 2 of 2024 gives 2024-07-01. Any value other
    // than '1' counts as the second.
    const start = isByDays
      ? lerDia(query.dataInicial)
      : `${query.ano}-${query.semestre === '1' ? '01' : '07'}-01`;
    // ISO dates compare correctly as text. A period that began before today is accepted even if it
    // has not ended, and an unreadable start date is refused.
    if (!start || start > day() || !member.contracts.some(({ line }) => line === params.line)) {
      throw new Refusal('Não há utilizações no período selecionado.');
    }
    return report('Utilização e coparticipação', [
      `Titular: ${member.name}`,
      isByDays
        ? `De ${query.dataInicial} a ${query.dataFinal}`
        : `${query.semestre}º semestre de ${query.ano}`,
      `Consulta em consultório: ${formatarDinheiro(36)} de coparticipação`,
    ]);
  });
};

export default statements;

/** The three years before this one, the oldest first. */
function closedYears(): number[] {
  // In 2025 this gives 2022, 2023 and 2024.
  return [3, 2, 1].map((ago) => Number(day().slice(0, 4)) - ago);
}

function summary(member: Member, { name, card, bills }: Billed): string[] {
  // The total is an estimate: the last bill in the list times twelve, so 350.00 becomes 4200.00.
  // Without bills it is zero.
  const total = (bills.at(-1)?.amount ?? 0) * 12;
  return [`Titular: ${member.name}`, `${name}, ${card}`, `Total pago: ${formatarDinheiro(total)}`];
}

/**
 * Sends nothing: it returns a confirmation that shows the member's address masked.
 */
function mail(member: Member, link: string | undefined): string {
  if (!link) throw new Refusal('Gere o documento antes de enviá-lo.');
  return `Enviamos o documento para ${maskEmail(member.person.email)}.`;
}
