import { Component, input } from '@angular/core';

import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '../../../ui/display/cards/status-badge/status-badge-component';
import { DinheiroPipe } from '../../shared/dinheiro-pipe';

/** An invoice of any product line. Its buttons stand between the tags. */
@Component({
  selector: 'app-cartao-de-fatura',
  imports: [DinheiroPipe, StatusBadgeComponent],
  template: `
    <div class="ui-section-head">
      <div>
        <p class="ui-small ui-muted">{{ titulo() }}</p>
        <strong>{{ valor() | dinheiro }}</strong>
      </div>
      <status-badge [config]="situacao()" />
    </div>
    <dl class="dados">
      @for (linha of linhas(); track linha[0]) {
        <div>
          <dt>{{ linha[0] }}</dt>
          <dd>{{ linha[1] }}</dd>
        </div>
      }
    </dl>
    <div class="ui-actions is-row"><ng-content /></div>
  `,
  styleUrls: ['../../shared/dados.scss', './cartao-de-fatura-component.scss'],
  host: { class: 'ui-card', role: 'article' },
})
export class CartaoDeFaturaComponent {
  readonly titulo = input.required<string>();
  readonly valor = input.required<number | string | null>();
  readonly situacao = input<StatusBadgeConfig | null>();
  /** Label and value. */
  readonly linhas = input.required<string[][]>();
}
