/*
 * Presents a finished simulation as a card with the net amount, followed by sections for the
 * deductions, the funds and the proposal. The parent must set all five inputs, and the computed
 * signals derive the texts from them again when one changes. Overall amounts are taken from
 * `valores`, while the amount of each fund depends on whether the request is for a total or a
 * partial withdrawal.
 */
import { type Campo, bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, computed, input } from '@angular/core';

import { formatarDinheiro, lerValor } from '#core/text/dinheiro';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type {
  PedidoDeSimulacao,
  Regime,
  Reserva,
  SaldoProposta,
  ValoresSimulados,
} from '../../lines/pension/resgate';
import { SecoesDeDadosComponent } from '../shared/secoes-de-dados-component';
import { aliquota, camposDaProposta, nomeDaReserva, somarTodos } from './regras-da-simulacao';

/** The result of a simulation: the deductions, the net amount, and the funds from which it comes. */
@Component({
  selector: 'app-resultado-da-simulacao',
  imports: [SecoesDeDadosComponent],
  template: `
    <div class="ui-card is-line">
      <p class="ui-small">{{ pedido().resgateTotal ? 'Valor a resgatar' : 'Valor a receber' }}</p>
      <p class="ui-amount">{{ liquido() }}</p>
      <p class="ui-small">Regime {{ regime() }} · Alíquota {{ taxa() }}</p>
    </div>
    <app-secoes-de-dados [secoes]="secoes()" />
    <p class="ui-small ui-muted">
      Ao clicar em 'ir para o resgate', você confirma que os valores apresentados são estimativas e
      podem ser recalculados até a data de pagamento.
    </p>
  `,
  host: { class: 'ui-stack' },
})
export class ResultadoDaSimulacaoComponent {
  readonly detalhe = input.required<DetalheProposta>();
  readonly saldo = input.required<SaldoProposta>();
  readonly regime = input.required<Regime>();
  readonly pedido = input.required<PedidoDeSimulacao>();
  readonly valores = input.required<ValoresSimulados>();

  protected readonly liquido = computed(() => formatarDinheiro(this.valores().valorTotalLiquido));
  /**
   * The rate is that of the first balance line; without lines it shows as "--%".
   */
  protected readonly taxa = computed(() => aliquota(this.saldo().saldosProposta[0]?.valorTaxaIRRF));
  protected readonly secoes = computed(() => {
    const { valorTotalBaseIR, valorTotalIRPF, valorTotalCarregamento } = this.valores();
    // One line without a balance makes the gross total null, so no partial sum is shown as if it
    // were complete.
    const bruto = somarTodos(
      this.saldo().saldosProposta.map(({ valorSaldoAtual }) => valorSaldoAtual),
    );
    return [
      bloco('Descontos', [
        ['Base IR', formatarDinheiro(valorTotalBaseIR)],
        ['IRRF', desconto(valorTotalIRPF)],
        ['Taxa de Carregamento', desconto(valorTotalCarregamento)],
      ]),
      bloco(
        'Investimentos a serem resgatados.',
        this.saldo().saldosReserva.flatMap((reserva): Campo[] => [
          ['Fundo', nomeDaReserva(reserva)],
          ['Saldo bruto', formatarDinheiro(reserva.valorSaldo)],
          ['Valor a resgatar', formatarDinheiro(this.aResgatar(reserva))],
        ]),
      ),
      bloco('Dados da proposta', [
        ...camposDaProposta(this.detalhe()),
        ['Saldo bruto da proposta', formatarDinheiro(bruto)],
      ]),
    ];
  });

  /**
   * For a total withdrawal, a fund gives its available balance less income tax: 1500 available and
   * 225 of tax give 1275. For a partial one, it is the amount that the member typed, with nothing
   * deducted.
   */
  private aResgatar(reserva: Reserva): number | null {
    const { resgateTotal, reservas } = this.pedido();
    if (resgateTotal) {
      const { valorDisponivel, valorIRRF } = reserva;
      // Null means unknown and is kept apart from 0. Without this check, a null tax would count as
      // 0 in the subtraction.
      return valorDisponivel == null || valorIRRF == null ? null : valorDisponivel - valorIRRF;
    }
    // `simularParcial` leaves funds without an amount out of the request, so a fund that isn't
    // found gives 0.
    return (
      reservas.find(
        ({ identificadorReserva }) => identificadorReserva === reserva.identificadorReserva,
      )?.valorResgate ?? 0
    );
  }
}

/**
 * The minus sign marks a deduction. A zero or missing amount gets none.
 */
function desconto(valor: number | null): string {
  return (lerValor(valor) ? '-' : '') + formatarDinheiro(valor);
}
