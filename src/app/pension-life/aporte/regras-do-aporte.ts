import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDinheiro } from '#core/text/dinheiro';
import type { Cobertura, DetalheProposta, FormaCobranca } from '../../lines/pension/previdencia';

/** The ways to pay a contribution that is spread over several funds. */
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

/** The first and the last moment for the payment: it comes after `dataMinima`, not on it. */
export function prazoDoPagamento(
  forma: FormaCobranca | null,
  hoje = dayjs(),
): { min: Dayjs; max: Dayjs } {
  return {
    min: hoje.startOf('day').add((forma?.dataMinima ?? 0) + 1, 'day'),
    max: hoje.endOf('day').add(forma?.dataMaxima ?? 0, 'day'),
  };
}

/** Empty for an amount within the limits. */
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
