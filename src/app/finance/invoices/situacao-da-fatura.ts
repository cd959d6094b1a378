import { DataUtils } from '#core/text/data-utils';
import { dayjs } from '#core/text/dayjs';
import { hoje, lerDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { textoDe } from '#core/text/texto';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { ContratoDezeviz } from '../../lines/payments/contrato-dezeviz';
import type { ParcelaFatura, SituacaoFatura } from '../../lines/payments/faturas';
import type { Pagamentos } from '../../lines/payments/gestao-financeira-service';

export type SituacaoDaFatura =
  'Pago' | 'A vencer' | 'Vence hoje' | 'Cancelada' | 'Em atraso' | 'Pendente' | 'Outra';

export interface FaturaComSituacao extends ParcelaFatura {
  selo: StatusBadgeConfig;
  corBorda?: string | null;
}

export interface FiltroDeFaturas {
  aVencer: boolean;
  emAtraso: boolean;
  pago: boolean;
  /** How many whole months before this one are shown too. */
  meses: number;
}

const SELOS: Record<SituacaoDaFatura, StatusBadgeConfig> = {
  Pago: { icon: 'fal fa-check', dezevizType: 'success' },
  'A vencer': { icon: 'fal fa-clock', dezevizType: 'warning' },
  'Vence hoje': { icon: 'fal fa-clock', dezevizType: 'warning' },
  Cancelada: { icon: 'fal fa-ban', dezevizType: 'danger' },
  'Em atraso': { icon: 'fal fa-exclamation-circle', dezevizType: 'danger' },
  Pendente: { icon: 'fal fa-clock', dezevizType: 'warning' },
  Outra: { dezevizType: 'default' },
};

/**
 * Only these states, or a missing one, mean that an invoice is still to be paid. "liquidado", "isento" and all
 * others are no debt.
 */
const A_PAGAR =
  /^(pendente|(em )?abert[ao]|a (pagar|vencer)|vencid[ao]|em atraso|atrasad[ao]|n[ãa]o pag[ao]|)$/i;

export function situacaoFatura({ status, vencimento }: ParcelaFatura): SituacaoDaFatura {
  if (/^pag[ao]$/i.test(status)) return 'Pago';
  // Before the dates are compared: a cancelled invoice must not show as still to be paid.
  if (/^cancelad[ao]$/i.test(status)) return 'Cancelada';
  if (!A_PAGAR.test(textoDe(status))) return 'Outra';
  const dia = lerDia(vencimento);
  // Without a due date the app can't tell whether the invoice is overdue.
  if (!dia) return 'Pendente';
  if (dia === hoje()) return 'Vence hoje';
  return dia > hoje() ? 'A vencer' : 'Em atraso';
}

/** A state that the app doesn't know is shown in the back end's own word. */
export function seloDaFatura(fatura: ParcelaFatura): StatusBadgeConfig {
  const situacao = situacaoFatura(fatura);
  const text =
    situacao === 'Outra' ? StringUtils.comMaiuscula(fatura.status.toLowerCase()) : situacao;
  return { ...SELOS[situacao], text };
}

export function ehBoleto({ cobranca }: ParcelaFatura): boolean {
  return /(^| )boleto( |$)/i.test(cobranca);
}

export const SEM_FILTRO: FiltroDeFaturas = { aVencer: true, emAtraso: true, pago: true, meses: 6 };

/** Says in words what the filter leaves out, such as "Sem as faturas pagas". */
export function resumoDoFiltroDeFaturas(filtro: FiltroDeFaturas): string[] {
  const { aVencer, emAtraso, pago, meses } = filtro;
  return [
    ...(aVencer ? [] : ['Sem as faturas a vencer']),
    ...(emAtraso ? [] : ['Sem as faturas em atraso']),
    ...(pago ? [] : ['Sem as faturas pagas']),
    ...(meses < SEM_FILTRO.meses
      ? [meses === 1 ? 'Últimos 30 dias' : `Últimos ${meses} meses`]
      : []),
  ];
}

/** Overdue invoices are shown however old they are: they are still to be paid. */
export function filtrarFaturas(faturas: ParcelaFatura[], filtro: FiltroDeFaturas): ParcelaFatura[] {
  const inicio = dayjs().subtract(filtro.meses, 'month').format('YYYY-MM-01');
  const passa: Record<SituacaoDaFatura, boolean> = {
    Pago: filtro.pago,
    'A vencer': filtro.aVencer,
    'Vence hoje': filtro.aVencer,
    Pendente: filtro.aVencer,
    'Em atraso': filtro.emAtraso,
    Cancelada: true,
    Outra: true,
  };
  return faturas.filter((fatura) => {
    const situacao = situacaoFatura(fatura);
    const noPeriodo = situacao === 'Em atraso' || (lerDia(fatura.vencimento) ?? hoje()) > inicio;
    return passa[situacao] && noPeriodo;
  });
}

/** Whether the back end offers a second copy. It says so with a text or with a boolean. */
export function oferecidaDeNovo({ permiteSegundaVia }: ParcelaFatura): boolean {
  return String(permiteSegundaVia) === 'true';
}

/** Whether a second copy is offered for one of a contract's invoices. */
export function permiteEmitirSegundaVia(
  fatura: ParcelaFatura,
  { option, status }: Pick<ContratoDezeviz, 'option' | 'status'>,
  todas: ParcelaFatura[],
): boolean {
  if (!oferecidaDeNovo(fatura)) return false;
  if (option === 'previdencia') return true;
  const encerradoComDivida =
    status === 'Inativo' && todas.some((outra) => situacaoFatura(outra) === 'Em atraso');
  return ehBoleto(fatura) && !encerradoComDivida;
}

/**
 * Gives each invoice the badge that the content management has for its state. What that leaves out is filled in
 * with our own badge.
 */
export function comSituacao(
  faturas: ParcelaFatura[],
  situacoes: readonly SituacaoFatura[],
): FaturaComSituacao[] {
  const porValor = new Map(situacoes.map((uma) => [uma.valor?.toLowerCase(), uma]));
  return faturas.flatMap((fatura) => {
    const situacao = porValor.get(fatura.status?.toLowerCase());
    // A state without a badge in the content management is hidden, unless the invoice is still to be paid.
    const encerrada = ['Pago', 'Cancelada'].includes(situacaoFatura(fatura));
    if (situacoes.length && !situacao && encerrada) return [];
    const { nome, icone, corBorda, corFundo, corLetra } = situacao ?? {};
    const { dezevizType, text, icon } = seloDaFatura(fatura);
    const selo = {
      text: nome || text,
      icon: icone || icon,
      ...(corFundo || corLetra
        ? { backgroundColor: corFundo, textColor: corLetra }
        : { dezevizType }),
    };
    return [{ ...fatura, selo, corBorda }];
  });
}

/** The back end sends the instalments as a list, or as an object that holds the list. */
export function parcelasDe(pagamentos: Pagamentos | null): ParcelaFatura[] {
  const resultado = pagamentos?.resultado;
  return (Array.isArray(resultado) ? resultado : resultado?.parcelas) ?? [];
}

/** "Março/2024" */
export function mesEAno(mes: number | string, ano: number | string): string {
  const nome = DataUtils.retornarPalavraMes(mes);
  return juntar('/', StringUtils.comMaiuscula(nome), ano);
}

export function mesDoVencimento({ vencimento }: ParcelaFatura): string {
  const dia = lerDia(vencimento);
  return dia ? mesEAno(dia.slice(5, 7), dia.slice(0, 4)) : '--';
}

/** A new list for each page, because the segment control writes the member's choice into it. */
export const abasDeFaturas = () => [
  { value: 'pendentes', label: 'Pendentes' },
  { value: 'pagas', label: 'Pagas' },
];

/** The earliest first. */
export function porVencimento(uma: ParcelaFatura, outra: ParcelaFatura): number {
  return (lerDia(uma.vencimento) ?? '').localeCompare(lerDia(outra.vencimento) ?? '');
}
