/*
 * Words the facts of a reimbursement for the sheet with its details. `destaqueDoReembolso` picks
 * the amount that stands out, asking `semValorAinda` whether the amount paid back says anything
 * yet, and `linhasDoPedido` gives pairs of label and value.
 */
import { formatarDia } from '#core/text/dia';
import { formatarDinheiro, valorOuZero } from '#core/text/dinheiro';
import type { Codigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import type { Reembolso, SituacaoReembolso, Solicitacao } from '../reembolso';
import type { Descricao } from './descricao-component';

/** Whether it isn't known yet what will be paid back: an amount of 0 then doesn't mean "nothing". */
export function semValorAinda(
  valor: Codigo | null | undefined,
  { aprovado, reanalise }: SituacaoReembolso,
): boolean {
  // With `aprovado` or `reanalise` set this is false, so an amount of 0 is then shown as the
  // result.
  return !valorOuZero(valor) && !aprovado && !reanalise;
}

export function destaqueDoReembolso(
  reembolso: Reembolso,
  situacao: SituacaoReembolso,
): Descricao['destaque'] {
  const { valorTotalInformado, valorTotalReembolsado, dataPrevistaPagamento } = reembolso;
  const previsao = formatarDia(dataPrevistaPagamento);
  const semValor = semValorAinda(valorTotalReembolsado, situacao);
  // The request was cancelled: nothing will be paid any more.
  if (semValor && !situacao.cancelar) return undefined;
  // With 300 asked for and 0 paid back, a request that can still be cancelled shows 300 as the
  // amount asked for; once `aprovado` is set, it shows 0 as the reimbursement.
  return {
    ...(semValor
      ? { rotulo: 'Valor solicitado', valor: formatarDinheiro(valorTotalInformado) }
      : { rotulo: 'Valor do reembolso', valor: formatarDinheiro(valorTotalReembolsado) }),
    nota: previsao && `Data prevista de pagamento: ${previsao}`,
  };
}

export function linhasDoPedido({ protocolo, dataCriacao, segurado }: Solicitacao): LinhaDaFicha[] {
  return [
    ['Protocolo', protocolo?.ans],
    ['Solicitação', formatarDia(dataCriacao)],
    ['Paciente', StringUtils.toTitleCase(segurado.pessoa.nome)],
  ];
}
