/*
 * Lists what a member has been billed and hands out second copies as PDF files, download links or
 * barcode numbers. Requests name a product line by a code or by a word, which is first turned into
 * a `Line` and then used to find the bills. Bills go to the app through `instalment`, so the lists
 * show the same fields and status words. The routes that answer with a link share `link`, which
 * renders the bill and stores the file.
 */
import { caminhosFinanceiro as paths } from '#core/config/caminhos';
import type {
  EnvioBoletoOdonto,
  ParcelaFatura,
  SituacaoFatura,
} from '../../src/app/lines/payments/faturas.ts';
import { type Area, Refusal } from '../api.ts';
import {
  type Bill,
  type Line,
  barcode,
  billPdf,
  billedTo,
  boleto,
  findBill,
  findBilled,
  isOverdue,
  linesByCode,
} from '../content/finance/bills.ts';
import type { Member } from '../members.ts';
import { partnerPage } from '../pages.ts';

/**
 * The two dates are compared as text, so they must be written year first, like those of the bills.
 * `situacao` takes '1' for paid and '0' for open; null or empty means both.
 */
interface Search {
  ramo: string;
  dataInicial: string;
  dataFinal: string;
  numero: string;
  situacao?: string | null;
  carteira?: string;
}

/** Each page of the app that calls this has its own word for a product line. */
const linesByWord: Record<string, Line> = {
  saude: 'saude',
  'seguro-saude': 'saude',
  odonto: 'odonto',
  vida: 'vida',
  patrimoniais: 'residencial',
  'ramo-elementar': 'residencial',
  previdencia: 'previdencia',
};

/** The instalments of the insurer's contracts, and their second copies. */
const invoices: Area = ({ files, get, post }) => {
  post<{ cpf: string; linha: string }>(paths.inadimplencia, ({ member, body }) => {
    // An unknown word gives an undefined line, which matches nothing. As one overdue bill is
    // required here, the list of instalments built below is never empty.
    const late = billedTo(member).find(
      ({ cpf, line, bills }) =>
        cpf === body.cpf && line === linesByWord[body.linha] && bills.some(isOverdue),
    );
    // Null tells the app that nothing is overdue.
    if (!late) return null;
    const parcelas = late.bills.filter(isOverdue).map(instalment);
    return { carteira: late.card, apolice: late.numero, contrato: late.numero, parcelas };
  });

  get('Cms/odonto/fatura/situacoes', (): SituacaoFatura[] => [
    { valor: 'PAGO', corBorda: '#00995D' },
    { valor: 'PENDENTE', corBorda: '#F47920' },
    { valor: 'CANCELADO', corBorda: '#7A8699' },
  ]);

  post<Search>(paths.pagamentos, ({ member, body }) => {
    // A contract that isn't found is treated like one without bills, so the answer is an empty
    // list and not an error.
    const bills = findBilled(member, linesByCode[body.ramo], body.numero)?.bills ?? [];
    // A bill is kept if the span from issue to due date touches the period asked for. Issued on
    // the 1st and due on the 10th, it shows up for the 5th to the 20th but not for the 11th to the
    // 20th.
    const parcelas = bills
      .filter(({ issued, due }) => due >= body.dataInicial && issued <= body.dataFinal)
      .filter(({ paid }) => !body.situacao || body.situacao === (paid ? '1' : '0'))
      .map(instalment);
    // The shape depends on the caller: with a `carteira` the list is wrapped in an object, without
    // it the list stands alone.
    return { resultado: body.carteira ? { parcelas } : parcelas };
  });

  post<{ produto: string; contrato: string | { numero: string } }>(
    paths.pagamentosContrato,
    ({ member, body: { produto, contrato } }) => {
      // Callers send the contract either as its bare number or as an object holding it.
      const numero = typeof contrato === 'string' ? contrato : contrato.numero;
      const billed = findBilled(member, linesByWord[produto], numero);
      return billed
        ? { descricao: 'Sucesso', resultado: { parcelas: billed.bills.map(instalment) } }
        : { descricao: 'Nenhuma parcela encontrada' };
    },
  );

  function link(member: Member, numero: string | undefined): string {
    // `findBill` gives the contract and the bill as a pair, which is spread into the last two
    // arguments of `billPdf`. The order of that pair matters here and wherever it is taken apart
    // below.
    const content = billPdf(member, ...findBill(member, numero));
    return files.save(`fatura-${numero}.pdf`, content, 'application/pdf');
  }

  // The bill number alone finds the bill; `:line` is part of the path but isn't read. The PDF
  // travels inside the answer as base64, whereas the next route stores it and answers with a link.
  get(`${paths.segundaVia}/:line/:bill`, ({ member, params }) => {
    const [billed, bill] = findBill(member, params.bill);
    const pdf = billPdf(member, billed, bill).toString('base64');
    return { boleto: { linhaDigitavel: barcode(bill) }, pdf };
  });

  get(`${paths.segundaViaPdf}/:line/:bill`, ({ member, params }) => link(member, params.bill));

  post<{ parcela: ParcelaFatura }>(paths.segundaViaBoleto, ({ member, body }) => ({
    downloadLink: link(member, body.parcela.fatura),
  }));

  get(`${paths.linhaDigitavel}/:line/:bill`, ({ member, params }) => ({
    linhaDigitavel: barcode(findBill(member, params.bill)[1]),
  }));

  post<EnvioBoletoOdonto>(paths.boletoOdonto, ({ member, body }) => {
    if (!body.listParcelasVencidas.length) throw new Refusal('Informe as parcelas vencidas.');
    // Each instalment gets a file of its own, named after its number, and the due date is returned
    // as the app sent it.
    return {
      listBoleto: body.listParcelasVencidas.map(({ numeroParcela, dataVencimento }) => ({
        boletoUrl: link(member, numeroParcela),
        dataVencimento,
      })),
    };
  });

  get(paths.configuracaoPme, () => ({
    titulo: 'As faturas da sua empresa ficam no Portal PJ',
    descricao: 'Lá a pessoa responsável pelo contrato consulta pagamentos e emite a segunda via.',
    linkPortalPJ: partnerPage('boletos'),
  }));

  get(paths.filtroRelatorio, ({ member, query }) => ({
    produtos: billedTo(member)
      .filter(({ line }) => line === linesByCode[query.ramo ?? ''])
      .filter(({ situacao }) => query.todos || situacao !== 'Cancelado')
      .map(({ card, name, situacao }) => ({ numero: card, produto: name, status: situacao })),
  }));
};

export default invoices;

/**
 * `permiteSegundaVia` is text, and 'false' counts as true in a plain condition, so it has to be
 * compared as a word. It is 'true' for unpaid bills charged by boleto. `nossoNumero` is the bill
 * number behind a fixed 109: bill 123 gives 109123.
 */
function instalment(bill: Bill): ParcelaFatura {
  return {
    fatura: bill.numero,
    vencimento: bill.due,
    total: bill.amount,
    status: bill.paid ? 'PAGO' : 'PENDENTE',
    cobranca: bill.method,
    permiteSegundaVia: String(!bill.paid && bill.method === boleto),
    nossoNumero: `109${bill.numero}`,
    dataEmissao: bill.issued,
    pagamento: bill.paid,
  };
}
