/*
 * Draws one badge for each config in a fixed list, to show known states, sizes, a tooltip and
 * custom colours side by side.
 */
import { Component } from '@angular/core';

import { StatusBadgeComponent, type StatusBadgeConfig } from './status-badge-component';

@Component({
  selector: 'status-badge-examples',
  imports: [StatusBadgeComponent],
  host: { class: 'ui-stack' },
  template: `
    @for (config of badges; track $index) {
      <status-badge [config]="config" />
    }
  `,
})
export default class StatusBadgeExamples {
  /**
   * "Encerrado" has neither a state nor colours and gets the neutral class, whereas `default` is a
   * known state without a class of its own. The last two have no `dezevizType`, since their
   * colours would be ignored with one.
   */
  protected readonly badges: StatusBadgeConfig[] = [
    { text: 'Autorizado', icon: 'fal fa-check', dezevizType: 'success' },
    { text: 'Em carência', icon: 'fal fa-clock', dezevizType: 'warning', size: 'sm' },
    { text: 'Pagamento em atraso', icon: 'fal fa-exclamation-circle', dezevizType: 'atraso' },
    { text: 'Teleconsulta', icon: 'fal fa-video', dezevizType: 'telemedicina' },
    { text: 'Alíquota 15%', dezevizType: 'default', tooltip: 'Quanto se paga de imposto.' },
    { text: 'Encerrado', icon: 'fal fa-minus' },
    {
      text: 'Selecionado',
      icon: 'far fa-check-circle',
      textColor: '#50CB8B',
      borderColor: '#50CB8B',
      backgroundColor: '#F2FAF7',
    },
    { text: 'Em análise', textColor: '#ffffff', backgroundColor: '#004ecc', size: 'lg' },
  ];
}
