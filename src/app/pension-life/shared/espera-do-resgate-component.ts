import { Component, computed, input } from '@angular/core';

import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { codigoDaFalhaNoResgate } from '../solicitacoes';

/** The loading state of the withdrawal pages. After a failure it shows a code for the support. */
@Component({
  selector: 'app-espera-do-resgate',
  imports: [EsperaComponent],
  template: `<app-espera
    forma="cartoes"
    [quantidade]="2"
    [recurso]="recurso()"
    [texto]="texto()"
  />`,
})
export class EsperaDoResgateComponent {
  readonly recurso = input.required<ReturnType<EsperaComponent['recurso']>>();

  protected readonly texto = computed(
    () =>
      `Não foi possível carregar essa informação no momento ${codigoDaFalhaNoResgate(this.recurso().error())}`,
  );
}
