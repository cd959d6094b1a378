/*
 * Displays one balance line for a tax regime in one of two layouts. By default it lists the totals
 * with a note on how the regime is taxed. With `porFaixa` set it shows a table with the average
 * rate, and for the regressive regime a second table with a row for each tax bracket. Both tables
 * get their rows from `linha`.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';

import { formatarDinheiro } from '#core/text/dinheiro';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import type { LinhaDeSaldo, Regime } from '../../lines/pension/resgate';
import { TabelaComponent } from '../shared/tabela-component';
import { aliquota } from './regras-da-simulacao';

/** The result of a total withdrawal under one tax regime: the total, or a table by tax rate. */
@Component({
  selector: 'app-saldo-do-regime',
  imports: [ListaDeDadosComponent, TabelaComponent],
  template: `
    @if (porFaixa()) {
      <app-tabela
        [nome]="'Média do regime ' + regime()"
        [colunas]="['Média ponderada (alíquota)', 'Saldo disponível', 'IRRF']"
        [linhas]="media()"
      />
      @if (regime() === 'regressivo') {
        <app-tabela
          nome="Saldo por faixa"
          [colunas]="['Alíquota', 'Saldo disponível', 'IRRF']"
          [linhas]="faixas()"
        />
      }
    } @else {
      <div class="ui-card"><app-lista-de-dados [dados]="totais()" /></div>
      <p class="ui-small ui-muted">{{ notas[regime()] }}</p>
    }
  `,
  host: { class: 'ui-section' },
})
export class SaldoDoRegimeComponent {
  readonly regime = input.required<Regime>();
  readonly saldo = input.required<LinhaDeSaldo>();
  /**
   * The transform lets a parent write the bare attribute `porFaixa` to mean true.
   */
  readonly porFaixa = input(false, { transform: booleanAttribute });

  /**
   * Keyed by regime, since the template looks the note up with `regime()`.
   */
  protected readonly notas = {
    regressivo: 'Tributação definitiva, sem ajuste anual do imposto de renda.',
    progressivo:
      'Tributação não definitiva, no momento do ajuste anual de imposto de renda, pode ser ajustado até 27,5%.',
  };
  protected readonly totais = computed(() => [
    { rotulo: 'Saldo disponível', valor: formatarDinheiro(this.saldo().valorDisponivel) },
    { rotulo: 'IRRF', valor: formatarDinheiro(this.saldo().valorIRRF) },
    { rotulo: 'Taxa de Carregamento', valor: formatarDinheiro(this.saldo().valorCarregamento) },
    { rotulo: 'Valor a resgatar', valor: formatarDinheiro(this.saldo().valorLiquido) },
  ]);
  /**
   * `linha` reads `valorSaldo`, but this table shows the available balance, so the override must
   * come after the spread. The array is there because the table takes a list of rows.
   */
  protected readonly media = computed(() => [
    linha({ ...this.saldo(), valorSaldo: this.saldo().valorDisponivel }),
  ]);
  /**
   * Sorts a copy, because `sort` works in place and would reorder the parent's data. Rates of 35,
   * 10 and 15 come out as 10, 15, 35. Without brackets the table has no rows.
   */
  protected readonly faixas = computed(() =>
    [...(this.saldo().faixasTributacao ?? [])]
      .sort((uma, outra) => uma.valorTaxaIRRF - outra.valorTaxaIRRF)
      .map(linha),
  );
}

/**
 * Serves a whole balance line and a single bracket alike. The order of the cells must match the
 * column headings in the template.
 */
function linha({
  valorTaxaIRRF,
  valorSaldo,
  valorIRRF,
}: Record<'valorTaxaIRRF' | 'valorSaldo' | 'valorIRRF', number | null>) {
  return {
    titulo: aliquota(valorTaxaIRRF),
    valores: [formatarDinheiro(valorSaldo), formatarDinheiro(valorIRRF)],
  };
}
