import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDinheiro } from '#core/text/dinheiro';
import type { Cobertura, DetalheProposta, FormaCobranca } from '../../lines/pension/previdencia';

/** The payment methods for a contribution that is divided among several funds. */
export const FORMAS_MULTIFUNDOS: FormaCobranca[] = [
  { id: 'boleto', descricao: 'Boleto', dataMinima: 0, dataMaxima: 30 },
  {
    id: 'debitoconta',
    descricao: 'Débito em conta corrente',
    dataMinima: 9,
    dataMaxima: 30,
    mostrarCamposConta: true,
  },
];

/** The first and the last day on which the payment can be made. The first is the day after `dataMinima`. */
export function prazoDoPagamento(
  forma: FormaCobranca | null,
  hoje = dayjs(),
): { min: Dayjs; max: Dayjs } {
  return {
    min: hoje.startOf('day').add((forma?.dataMinima ?? 0) + 1, 'day'),
    max: hoje.endOf('day').add(forma?.dataMaxima ?? 0, 'day'),
  };
}

/** The error text for an amount. Empty if it is within the limits. */
export function erroDoValor(valor: number, minimo: number, maximo: number): string {
  if (valor < minimo || valor <= 0)
    return `O aporte deve ser de pelo menos ${formatarDinheiro(Math.max(minimo, 0.01))}.`;
  return valor > maximo ? `O aporte deve ser de até ${formatarDinheiro(maximo)}.` : '';
}

export function coberturasEm(
  situacoes: readonly string[],
  { coberturas }: DetalheProposta,
): Cobertura[] {
  return (coberturas ?? []).filter(({ situacao }) =>
    situacoes.includes((situacao ?? '').toLowerCase()),
  );
}
