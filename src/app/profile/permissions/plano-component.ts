/*
 * Displays a health plan as an icon with its contract and its name in title case. It reacts to no
 * click itself.
 */
import { Component, input } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { PlanoDasPermissoes } from '../../lines/family/permissoes';

@Component({
  selector: 'plano-das-permissoes',
  imports: [TitleCasePipe],
  template: `
    <span class="ui-blob" aria-hidden="true"><i class="fal fa-heart"></i></span>
    <span>
      <small>Saúde</small>
      <strong>{{ plano().contrato }} {{ plano().nome | titlecase }}</strong>
    </span>
  `,
  host: { class: 'ui-select' },
})
export class PlanoDasPermissoesComponent {
  /**
   * `nome` may be '', in which case only the contract shows.
   */
  readonly plano = input.required<PlanoDasPermissoes>();
}
