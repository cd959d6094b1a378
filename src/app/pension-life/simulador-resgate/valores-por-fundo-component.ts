/*
 * Lets the member type how much to take out of each fund. The fields and their validation live in
 * `Simulacao`, so this component keeps no amounts of its own; it draws one section for each field,
 * with the fund's balances above the input. A notice explains closed fields, and the data of the
 * proposal come last.
 */
import { bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, computed, inject, input } from '@angular/core';

import { formatarDinheiro } from '#core/text/dinheiro';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type { Reserva } from '../../lines/pension/resgate';
import { SecoesDeDadosComponent } from '../shared/secoes-de-dados-component';
import { camposDaProposta, nomeDaReserva } from './regras-da-simulacao';
import { Simulacao } from './simulacao';

/** The fields for a partial withdrawal, with an amount for each fund. */
@Component({
  selector: 'app-valores-por-fundo',
  imports: [CustomInputComponent, ListaDeDadosComponent, SecoesDeDadosComponent],
  template: `
    @if (temBloqueada()) {
      <p class="ui-notice is-info">
        Em planos tradicionais, só a reserva da cobertura de renda aceita resgate parcial.
      </p>
    }
    @for (campo of simulacao.campos(); track campo.control) {
      <section class="ui-section">
        <h2>{{ nome(campo.reserva) }}</h2>
        <div class="ui-card">
          <app-lista-de-dados [dados]="saldos(campo.reserva, campo.control.enabled)" />
        </div>
        <custom-input
          brmask="currency"
          inputmode="numeric"
          prefix="R$"
          [label]="'Valor a resgatar de ' + campo.reserva.codigoFundo"
          [control]="campo.control"
        />
      </section>
    }
    <app-secoes-de-dados [secoes]="proposta()" />
  `,
  host: { class: 'ui-stack' },
})
export class ValoresPorFundoComponent {
  /**
   * Not provided here: it must come from a parent, so that the amounts typed reach the same
   * instance that builds the request.
   */
  protected readonly simulacao = inject(Simulacao);

  readonly detalhe = input.required<DetalheProposta>();

  protected readonly proposta = computed(() => [
    bloco('Dados da proposta', camposDaProposta(this.detalhe())),
  ]);
  /**
   * A template can reach only members of its class, so the imported function is exposed as one.
   */
  protected readonly nome = nomeDaReserva;
  protected readonly temBloqueada = computed(() =>
    this.simulacao.campos().some(({ control }) => control.disabled),
  );

  /**
   * `aberta` tells whether the reserve's field is enabled, that is, whether it allows a partial
   * withdrawal.
   */
  protected saldos(
    { valorSaldo, valorDisponivel, saldoDisponivelResgateParcial, valorCarencia }: Reserva,
    aberta: boolean,
  ): Dado[] {
    // For a closed reserve the partial limits would mislead, so they show as dashes.
    const seAberta = (valor: number | null) => (aberta ? formatarDinheiro(valor) : '--');
    // The minimum to remain is what is available less the partial limit: 1500 − 1000.10 = 499.90.
    // The `&&` keeps a null balance null instead of counting it as 0. The row for the waiting
    // period appears just for an amount above zero.
    return [
      { rotulo: 'Saldo bruto', valor: formatarDinheiro(valorSaldo) },
      {
        rotulo: 'Mínimo a permanecer',
        valor: seAberta(valorDisponivel && valorDisponivel - saldoDisponivelResgateParcial),
      },
      ...(valorCarencia > 0
        ? [{ rotulo: 'Em carência', valor: formatarDinheiro(valorCarencia) }]
        : []),
      { rotulo: 'Saldo disponível', valor: seAberta(saldoDisponivelResgateParcial) },
    ];
  }
}
