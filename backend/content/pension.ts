/*
 * Builds a member's pension proposals from the policies that policiesOf returns for 'previdencia',
 * and does the sums on them. proposals makes the list through perMember, proposalOf finds one
 * entry by its number or throws a Refusal, and balance adds up the funds of the entry found.
 * Totals pass through sum and cents, which keep them numeric, while money turns an amount into
 * text for display.
 */
import { Refusal, perMember } from '../api.ts';
import { day, moment } from '../dates.ts';
import { type Member, policiesOf } from '../members.ts';

export const root = 'Produto/dezeviz/previdencia';

/**
 * Reading a field other than the two declared here gives unknown, so the caller must narrow it
 * first.
 */
export interface Withdrawal extends Record<string, unknown> {
  numeroSolicitacao: number;
  situacaoEnum: string;
}

/**
 * Takes daysAgo as a positive count and negates it for moment. The rest is spread last so that it
 * can replace the defaults: with paid, 'SUSPENSO' becomes 'PAGAMENTO_REALIZADO', while the amount
 * and the account stay.
 */
const earlier = (
  numeroSolicitacao: number,
  daysAgo: number,
  rest: Record<string, string>,
): Withdrawal => ({
  numeroSolicitacao,
  dataHoraSolicitacao: moment(-daysAgo),
  valorLiquidoEstimado: 2125,
  situacaoEnum: 'SUSPENSO',
  situacao: 'Suspenso',
  tipoResgate: 'Resgate parcial',
  regimeTributacao: 'Regressivo',
  contaPagamento: {
    banco: '001',
    agencia: '1824',
    conta: '40517',
    contaDV: '3',
    tipoConta: 'CONTA_CORRENTE',
  },
  ...rest,
});

/**
 * The member's pension plans. A PGBL may still change its tax regime; a VGBL has had a withdrawal, and may not.
 */
export const proposals = perMember((member) =>
  policiesOf(member, 'previdencia').map((policy) => {
    // The match is case-sensitive, and a product without 'VGBL' in its name counts as a PGBL.
    const kind = policy.produto.includes('VGBL') ? 'VGBL' : 'PGBL';
    // The payment falls 112 days ago and its request 120 days ago, so the money arrives eight days
    // after the request.
    const paid = {
      situacaoEnum: 'PAGAMENTO_REALIZADO',
      situacao: 'Pagamento realizado',
      dataPrevistaPagamento: day(-112),
    };
    // The policy is spread first, so the fields below win over fields of the same name. The casts
    // widen the types: funds can take other keys, and the empty contributions list can take
    // entries.
    return {
      ...policy,
      kind,
      funds: { RF100: 61_480.35, MULT: 22_910.4 } as Record<string, number>,
      contributions: [] as { data: string; descricao: string; valor: number }[],
      withdrawals: [
        earlier(48_112, 150, { motivoRecusa: 'O comprovante enviado não é da conta informada.' }),
        ...(kind === 'VGBL' ? [earlier(48_377, 120, paid)] : []),
      ],
    };
  }),
);

export type Proposal = ReturnType<typeof proposals>[number];

export function proposalOf(member: Member, numero: unknown): Proposal {
  // The number arrives as unknown and is compared as text, so 123 and '123' find the same
  // proposal. Leading zeros count: the number 123 does not match '0123'.
  const proposal = proposals(member).find((one) => one.numero === String(numero));
  if (!proposal) throw new Refusal('Proposta não encontrada.');
  return proposal;
}

/**
 * Removes the residue of binary fractions: 0.1 + 0.2 comes out as 0.3.
 */
export const cents = (amount: number) => Math.round(amount * 100) / 100;
/**
 * Rounds once, after adding, so that rounding errors do not pile up. An empty list gives 0.
 */
export const sum = (amounts: number[]) => cents(amounts.reduce((all, one) => all + one, 0));
/**
 * With the starting funds this is 61480.35 + 22910.4 = 84390.75.
 */
export const balance = ({ funds }: Proposal) => sum(Object.values(funds));
export const money = (amount: number) =>
  amount.toLocaleString('pt-BR', { style: 'currency', currency: 'BRL' });
