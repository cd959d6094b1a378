import { Component, computed, input } from '@angular/core';

import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { normalizarCor } from '#ui/display/cor';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';

/** The card of one invoice, of any product line. The caller writes its buttons between the tags. */
@Component({
  selector: 'app-cartao-de-fatura',
  imports: [DinheiroPipe, ListaDeDadosComponent, StatusBadgeComponent],
  template: `
    <div class="ui-section-head">
      <div>
        <p class="ui-small ui-muted">{{ titulo() }}</p>
        <strong>{{ valor() | dinheiro }}</strong>
      </div>
      <status-badge [config]="situacao()" />
    </div>
    <app-lista-de-dados [dados]="dados()" />
    <div class="ui-actions is-row"><ng-content /></div>
  `,
  styleUrl: './cartao-de-fatura-component.scss',
  host: { class: 'ui-card', role: 'article', '[style.--cor]': 'corDaMarca()' },
})
export class CartaoDeFaturaComponent {
  readonly titulo = input.required<string>();
  readonly valor = input.required<number | string | null>();
  readonly situacao = input<StatusBadgeConfig | null>();
  /** The colour of the mark at the card's edge, which tells the state. */
  readonly cor = input<string | null>();
  /** Each row is a label and its value. */
  readonly linhas = input.required<string[][]>();

  protected readonly corDaMarca = computed(() => normalizarCor(this.cor() || 'transparent'));
  protected readonly dados = computed(() =>
    this.linhas().map(([rotulo, valor]) => ({ rotulo, valor, largo: false })),
  );
}
