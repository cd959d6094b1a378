import { Component, computed, input } from '@angular/core';

import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';

interface Contrato {
  /** The name of the plan. */
  produto: string;
  /** The card number, as printed on the card. */
  cartao?: string;
  status?: string;
}

/** A contract in a list to choose from. The card number tells apart contracts with the same plan name. */
@Component({
  selector: 'app-linha-de-contrato',
  imports: [StatusBadgeComponent],
  template: `
    <span class="ui-row-title">{{ contrato().produto }}</span>
    @if (contrato().cartao; as cartao) {
      <span class="ui-row-note ui-number">
        {{ apolice() ? 'APÓLICE' : 'CARTÃO' }} - {{ cartao }}
      </span>
    }
    <status-badge [config]="situacao()" />
  `,
  host: { class: 'ui-row-text' },
})
export class LinhaDeContratoComponent {
  readonly contrato = input.required<Contrato>();
  readonly apolice = input(false);

  protected readonly situacao = computed(() =>
    badgeDaSituacao(this.contrato().status?.toUpperCase()),
  );
}
