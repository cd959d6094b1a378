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

/** What is still to be paid says so, or nothing; "liquidado", "isento" and what else there is are no debt. */
const A_PAGAR =
  /^(pendente|(em )?abert[ao]|a (pagar|vencer)|vencid[ao]|em atraso|atrasad[ao]|n[ãa]o pag[ao]|)$/i;

export function situacaoFatura({ status, vencimento }: ParcelaFatura): SituacaoDaFatura {
  if (/^pag[ao]$/i.test(status)) return 'Pago';
  // Before the dates: nobody is to pay a cancelled invoice because its day is still to come.
  if (/^cancelad[ao]$/i.test(status)) return 'Cancelada';
  if (!A_PAGAR.test(textoDe(status))) return 'Outra';
  const dia = lerDia(vencimento);
  // Nobody can tell whether it is late.
  if (!dia) return 'Pendente';
  if (dia === hoje()) return 'Vence hoje';
  return dia > hoje() ? 'A vencer' : 'Em atraso';
}

/** A state that the app doesn't know is told in its own word. */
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

/** A word for each thing that a filter leaves out. */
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

/** Of whatever period, what is overdue is still to be paid. */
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

/** The back end's own word on a second copy: a text, or a plain yes. */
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

/** The content management's look for each instalment, and ours for what it leaves open. */
export function comSituacao(
  faturas: ParcelaFatura[],
  situacoes: readonly SituacaoFatura[],
): FaturaComSituacao[] {
  const porValor = new Map(situacoes.map((uma) => [uma.valor?.toLowerCase(), uma]));
  return faturas.flatMap((fatura) => {
    const situacao = porValor.get(fatura.status?.toLowerCase());
    // Without a look of its own a state is not to be shown, but nobody may miss what is to be paid.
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

/** The instalments in either form of the answer. */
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

/** A list for each page: the control writes its choice into it. */
export const abasDeFaturas = () => [
  { value: 'pendentes', label: 'Pendentes' },
  { value: 'pagas', label: 'Pagas' },
];

/** The earliest first. */
export function porVencimento(uma: ParcelaFatura, outra: ParcelaFatura): number {
  return (lerDia(uma.vencimento) ?? '').localeCompare(lerDia(outra.vencimento) ?? '');
}
