import { Component } from '@angular/core';

import { SelectInputPeriodoComponent } from '#ui/controls/select-input-periodo/select-input-periodo-component';
import { SelectInputComponent } from './select-input-component';

@Component({
  selector: 'select-input-examples',
  imports: [SelectInputComponent, SelectInputPeriodoComponent],
  host: { class: 'ui-stack' },
  template: `
    <select-input
      placeholder="Selecione a competência"
      dismissListWhenLoseFocus
      [items]="['Março/2026', 'Fevereiro/2026', 'Janeiro/2026']"
    />
    <select-input placeholder="Status" required [items]="status" />
    <select-input initialValue="Seguro de vida" disableSelection />
    <select-input-periodo type="mesAno" [periodoInicial]="{ mes: 2, ano: 2026 }" />
    <select-input-periodo type="ano" />
  `,
})
export default class SelectInputExamples {
  protected readonly status = [{ label: 'Todos' }, { label: 'Pago' }, { label: 'Em aberto' }];
}
