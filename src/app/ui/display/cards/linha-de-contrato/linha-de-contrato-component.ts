import { Component, computed, input } from '@angular/core';

const ESTILOS: Record<string, string> = { ATIVO: 'is-success', SUSPENSO: 'is-warning' };

interface Contrato {
  /** The plan's name. */
  produto: string;
  /** The number, as on the card. */
  cartao?: string;
  status?: string;
}

/** A contract in a list to choose from, told from others of one plan name. */
@Component({
  selector: 'app-linha-de-contrato',
  template: `
    <span class="ui-row-title">{{ contrato().produto }}</span>
    @if (contrato().cartao; as cartao) {
      <span class="ui-row-note ui-number">
        {{ apolice() ? 'APÓLICE' : 'CARTÃO' }} - {{ cartao }}
      </span>
    }
    @if (status()) {
      <span class="ui-badge" [class]="estilo()">{{ status() }}</span>
    }
  `,
  styles: '.ui-badge { margin-top: var(--space-1) }',
  host: { class: 'ui-row-text' },
})
export class LinhaDeContratoComponent {
  readonly contrato = input.required<Contrato>();
  readonly apolice = input(false);

  protected readonly status = computed(() => this.contrato().status?.toUpperCase() ?? '');
  protected readonly estilo = computed(() => ESTILOS[this.status()] ?? 'is-neutral');
}
