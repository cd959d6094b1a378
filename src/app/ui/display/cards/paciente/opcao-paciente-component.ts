/*
 * Draws a person's role, name, plan, card number and state as one row. The patient components wrap
 * it in an `ng-template` and hand that to the list, which supplies the person as the template's
 * context.
 */
import { Component, computed, input } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { type Paciente, cartaoDe, situacaoDe } from './paciente';

/** One row of the list in which a patient is chosen. */
@Component({
  selector: 'app-opcao-paciente',
  imports: [StatusBadgeComponent, TitleCasePipe],
  template: `
    @let pessoa = paciente();
    <span class="ui-row-title">
      @if (pessoa.tipo) {
        {{ pessoa.tipo | titlecase }}:
      }
      {{ pessoa.pessoa.nome | titlecase }}
    </span>
    <span class="ui-row-note">{{ pessoa.nomePlano | titlecase }}</span>
    @if (cartao()) {
      <span class="ui-row-note ui-number">CARTÃO - {{ cartao() }}</span>
    }
    <status-badge [config]="situacaoDe(pessoa)" />
  `,
  styles: `
    status-badge {
      margin-top: var(--space-2);
    }
  `,
})
export class OpcaoPacienteComponent {
  readonly paciente = input.required<Paciente>();
  /** The product line whose grouping of digits the card number gets. */
  readonly produto = input<'saude' | 'odonto'>();

  /**
   * An empty string, for a person without `codigo`, also hides the whole card line. Without
   * `produto` the tenant decides the grouping.
   */
  protected readonly cartao = computed(() => cartaoDe(this.paciente(), this.produto()));
  /**
   * Held as a field because a template can't reach an imported function directly.
   */
  protected readonly situacaoDe = situacaoDe;
}
