import { Component } from '@angular/core';

import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';

/** Badge for a contract that the member pays for without being insured by it. A tap explains that. */
@Component({
  selector: 'app-responsavel-financeiro',
  imports: [StatusBadgeComponent],
  template: `<status-badge [config]="config" />`,
})
export class ResponsavelFinanceiroComponent {
  protected readonly config: StatusBadgeConfig = {
    text: 'Responsável Financeiro',
    dezevizType: 'warning',
    size: 'sm',
    tooltip:
      '<b>O que é responsável financeiro sem participação?</b><br>É o indivíduo que contratou o serviço mas não é beneficiário do plano, e arca com os custos para um terceiro.',
  };
}
