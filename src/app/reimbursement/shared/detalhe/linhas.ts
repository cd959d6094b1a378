import { formatarDia } from '../../../core/text/dia';
import type { LinhaDaFicha } from '../../../ui/display/ficha/ficha-component';
import type { Reembolso, Solicitacao } from '../reembolso';
import { formatarCarteira, reais, titulo } from '../valores';
import type { Descricao } from './descricao-component';

export function destaqueDoReembolso({
  valorTotalReembolsado,
  dataPrevistaPagamento,
}: Reembolso): Descricao['destaque'] {
  return {
    rotulo: 'Valor do reembolso',
    valor: reais(valorTotalReembolsado),
    nota:
      dataPrevistaPagamento && `Data prevista de pagamento: ${formatarDia(dataPrevistaPagamento)}`,
  };
}

export function linhasDoPedido({ protocolo, dataCriacao, segurado }: Solicitacao): LinhaDaFicha[] {
  return [
    ['Protocolo', protocolo?.ans],
    ['Solicitação', formatarDia(dataCriacao)],
    ['Paciente', titulo(segurado.pessoa.nome)],
  ];
}

export function linhasDoPaciente({ segurado }: Solicitacao): LinhaDaFicha[] {
  return [
    ['Paciente', titulo(segurado.pessoa.nome)],
    ['Plano', titulo(segurado.nomePlano)],
    ['Número da carteirinha', formatarCarteira(segurado.codigo)],
  ];
}
