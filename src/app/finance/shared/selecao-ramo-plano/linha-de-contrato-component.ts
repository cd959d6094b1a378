import { Component, computed, input } from '@angular/core';

import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';

const ESTILOS: Record<string, string> = { ATIVO: 'is-success', SUSPENSO: 'is-warning' };

/** A contract in a list to choose from. */
@Component({
  selector: 'app-linha-de-contrato',
  template: `
    <span class="ui-row-title">{{ contrato().produto }}</span>
    <span class="ui-row-note ui-number">
      {{ apolice() ? 'APÓLICE' : 'CARTÃO' }} - {{ contrato().numero }}
    </span>
    @if (status()) {
      <span class="ui-badge" [class]="estilo()">{{ status() }}</span>
    }
  `,
  styles: '.ui-badge { margin-top: var(--space-1) }',
  host: { class: 'ui-row-text' },
})
export class LinhaDeContratoComponent {
  readonly contrato = input.required<ProdutoFiltroRelatorio>();
  readonly apolice = input(false);

  protected readonly status = computed(() => this.contrato().status?.toUpperCase() ?? '');
  protected readonly estilo = computed(() => ESTILOS[this.status()] ?? 'is-neutral');
}
