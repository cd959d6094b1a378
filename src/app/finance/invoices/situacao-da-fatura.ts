import { DataUtils } from '../../core/text/data-utils';
import { dayjs } from '../../core/text/dayjs';
import { hoje, lerDia } from '../../core/text/dia';
import type { ContratoDezeviz } from '../../ui/display/cards/custom-select-contratos-dezeviz/contrato-dezeviz';
import type { StatusBadgeConfig } from '../../ui/display/cards/status-badge/status-badge-component';
import type { ParcelaFatura } from '../faturas';
import type { Pagamentos } from '../gestao-financeira-service';

export type SituacaoDaFatura = 'Pago' | 'A vencer' | 'Vence hoje' | 'Cancelada' | 'Em atraso';

export interface FiltroDeFaturas {
  aVencer: boolean;
  emAtraso: boolean;
  pago: boolean;
  /** So many whole months before this one. */
  meses: number;
}

const SELOS: Record<SituacaoDaFatura, StatusBadgeConfig> = {
  Pago: { icon: 'fal fa-check', dezevizType: 'success' },
  'A vencer': { icon: 'fal fa-clock', dezevizType: 'warning' },
  'Vence hoje': { icon: 'fal fa-clock', dezevizType: 'warning' },
  Cancelada: { icon: 'fal fa-ban', dezevizType: 'danger' },
  'Em atraso': { icon: 'fal fa-exclamation-circle', dezevizType: 'danger' },
};

export function situacaoFatura({ status, vencimento }: ParcelaFatura): SituacaoDaFatura {
  if (/^pago$/i.test(status)) return 'Pago';
  // Before the dates: nobody is to pay a cancelled invoice because its day is still to come.
  if (/^cancelad[ao]$/i.test(status)) return 'Cancelada';
  const dia = lerDia(vencimento) ?? '';
  if (dia === hoje()) return 'Vence hoje';
  return dia > hoje() ? 'A vencer' : 'Em atraso';
}

export function seloDaFatura(fatura: ParcelaFatura): StatusBadgeConfig {
  const text = situacaoFatura(fatura);
  return { ...SELOS[text], text };
}

export function ehBoleto({ cobranca }: ParcelaFatura): boolean {
  return /(^| )boleto( |$)/i.test(cobranca);
}

export function filtrarFaturas(faturas: ParcelaFatura[], filtro: FiltroDeFaturas): ParcelaFatura[] {
  const inicio = dayjs().subtract(filtro.meses, 'month').format('YYYY-MM-01');
  const passa: Record<SituacaoDaFatura, boolean> = {
    Pago: filtro.pago,
    'A vencer': filtro.aVencer,
    'Vence hoje': filtro.aVencer,
    'Em atraso': filtro.emAtraso,
    Cancelada: true,
  };
  return faturas.filter(
    (fatura) => passa[situacaoFatura(fatura)] && (lerDia(fatura.vencimento) ?? '') > inicio,
  );
}

/** Whether a second copy is offered for one of a contract's invoices. */
export function permiteEmitirSegundaVia(
  fatura: ParcelaFatura,
  { option, status }: Pick<ContratoDezeviz, 'option' | 'status'>,
  todas: ParcelaFatura[],
): boolean {
  if (String(fatura.permiteSegundaVia) !== 'true') return false;
  if (option === 'previdencia') return true;
  const encerradoComDivida =
    status === 'Inativo' && todas.some((outra) => situacaoFatura(outra) === 'Em atraso');
  return ehBoleto(fatura) && !encerradoComDivida;
}

/** The instalments in either form of the answer. */
export function parcelasDe(pagamentos: Pagamentos | null): ParcelaFatura[] {
  const resultado = pagamentos?.resultado;
  return (Array.isArray(resultado) ? resultado : resultado?.parcelas) ?? [];
}

/** "Março/2024" */
export function mesEAno(mes: number | string, ano: number | string): string {
  const nome = DataUtils.retornarPalavraMes(mes);
  return `${nome.charAt(0).toUpperCase()}${nome.slice(1)}/${ano}`;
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
