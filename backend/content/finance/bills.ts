import { type Dia, montarDia } from '#core/text/dia';
import { formatarDinheiro } from '#core/text/dinheiro';
import { Refusal, perMember } from '../../api.ts';
import { brazilian, day } from '../../dates.ts';
import { type Member, headOf } from '../../members.ts';
import { pdf } from '../../pdf.ts';
import type { Contract, Policy } from '../../people/records.ts';

export type Line = Contract['line'] | Policy['line'];

export interface Bill {
  numero: string;
  due: Dia;
  issued: Dia;
  amount: number;
  paid: Dia | null;
  method: string;
}

/** A product that a member pays for, with its monthly bills. */
export interface Billed {
  line: Line;
  /** The CPF of the person whose product it is: the member may pay for somebody else's. */
  cpf: string;
  /** The number of the contract or policy. */
  numero: string;
  /** The number by which lists of products know it: the member's own card, or the policy. */
  card: string;
  name: string;
  situacao: Contract['situacao'];
  /** The newest first. */
  bills: Bill[];
}

export const linesByCode: Record<string, Line> = {
  1: 'saude',
  2: 'odonto',
  3: 'vida',
  4: 'residencial',
  5: 'previdencia',
  6: 'singular',
};

export const boleto = 'Boleto bancário';

const monthly: Record<Line, number> = {
  saude: 612.35,
  odonto: 44.95,
  singular: 748.3,
  vida: 86.4,
  residencial: 59.9,
  previdencia: 450,
};

/**
 * The products that a member pays for: dependants pay for none. The bills are kept, since they change with the
 * payment method.
 */
export const billedTo = perMember((member): Billed[] => [
  ...[
    ...member.contracts.filter(
      (contract) => !contract.pagador && headOf(contract)?.person === member.person,
    ),
    ...member.paidForOthers,
  ].map(billedContract),
  ...member.policies.map(({ line, numero, produto, person }) => ({
    line,
    cpf: person.cpf,
    numero,
    card: numero,
    name: produto,
    situacao: 'Ativo' as const,
    bills: bills(numero, monthly[line], false),
  })),
]);

function billedContract(contract: Contract): Billed {
  const { line, numero, plan, cards, situacao, inicio, fim = '9' } = contract;
  const head = headOf(contract);
  const all = bills(numero, monthly[line] * cards.length, isBehind(line, cards.length));
  return {
    line,
    cpf: head?.person.cpf ?? '',
    numero,
    card: head?.numero ?? numero,
    name: plan.nome,
    situacao,
    bills: all.filter(({ due }) => due >= inicio && due <= fim),
  };
}

/** Finds a product by the number of its contract, or of any card in that. */
export function findBilled(
  member: Member,
  line: Line | undefined,
  numero: string | undefined,
): Billed | undefined {
  const contract = [...member.contracts, ...member.paidForOthers].find(({ cards }) =>
    cards.some((card) => card.numero === numero),
  );
  return billedTo(member).find(
    (billed) =>
      billed.line === line &&
      [billed.numero, billed.card].includes(contract?.numero ?? numero ?? ''),
  );
}

export function findBill(member: Member, numero: string | undefined): [Billed, Bill] {
  for (const billed of billedTo(member)) {
    const bill = billed.bills.find((one) => one.numero === numero);
    if (bill) return [billed, bill];
  }
  throw new Refusal('Fatura não encontrada.', null, 404);
}

export function isOverdue({ paid, due }: Bill): boolean {
  return !paid && due < day();
}

export function barcode({ numero, amount }: Bill): string {
  const cents = String(Math.round(amount * 100)).padStart(10, '0');
  const own = numero.padStart(14, '0');
  return `99990.${own.slice(0, 5)} ${own.slice(5, 10)}.${own.slice(10)}17 40213.750009 6 1052${cents}`;
}

export function billPdf(member: Member, { name }: Billed, bill: Bill): Buffer {
  return pdf(`Fatura ${bill.numero}`, [
    `Pagador: ${member.name}`,
    `Produto: ${name}`,
    `Vencimento: ${brazilian(bill.due)}`,
    `Valor: ${formatarDinheiro(bill.amount)}`,
    barcode(bill),
  ]);
}

/** This day of the month, so many months from now. */
export function monthDay(months: number, dayOfMonth: number): Dia {
  const index = Number(day().slice(0, 4)) * 12 + Number(day().slice(5, 7)) - 1 + months;
  return montarDia(Math.floor(index / 12), (index % 12) + 1, dayOfMonth) ?? day();
}

/**
 * Whether a contract has an overdue bill. One contract in the insurer's app and one in the cooperative's have
 * one, so that both can be tried.
 */
function isBehind(line: Line, people: number): boolean {
  return (line === 'odonto' && people === 2) || (line === 'singular' && people === 3);
}

/** The next bill and the fifteen before it, each due on the tenth. */
function bills(numero: string, amount: number, isLate: boolean): Bill[] {
  const next = monthDay(0, 10) >= day() ? 0 : 1;
  return Array.from({ length: 16 }, (_, age) => {
    const due = monthDay(next - age, 10);
    return {
      numero: `${numero}${due.slice(2, 4)}${due.slice(5, 7)}`,
      due,
      issued: monthDay(next - age - 1, 10),
      amount: Math.round(amount * (age < 7 ? 100 : 93)) / 100,
      paid: age === 0 || (age === 1 && isLate) ? null : monthDay(next - age, 8),
      method: boleto,
    };
  });
}
