/*
 * Puts a filled card beside its loading state. The empty objects in the second card only say how
 * many lines to expect: the title falls back to a width of 70%, the header to 40% and the item to
 * 55%. The badge reaches the first card as a template, which may be declared after its use.
 */
import { Component } from '@angular/core';

import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { CustomTreatmentCardComponent } from './custom-treatment-card-component';

@Component({
  selector: 'custom-treatment-card-examples',
  imports: [CustomTreatmentCardComponent, StatusBadgeComponent],
  host: { class: 'ui-stack' },
  template: `
    <custom-treatment-card
      [data]="{
        headers: [{ label: 'Atualização', value: '14/11/2026' }],
        title: 'Marina Souza',
        items: [
          { label: 'PROFISSIONAL DE SAÚDE', value: 'Ana Lima' },
          { label: 'ESPECIALIDADE', value: 'Cardiologia', presencial: true },
        ],
        actionTemplate: situacao,
      }"
    />
    <custom-treatment-card
      skeleton
      [data]="{ headers: [{}], title: {}, items: [{}], action: { skeletonWidth: '105px' } }"
    />
    <ng-template #situacao>
      <status-badge [config]="{ text: 'Confirmada', dezevizType: 'success' }" />
    </ng-template>
  `,
})
export default class CustomTreatmentCardExamples {}
