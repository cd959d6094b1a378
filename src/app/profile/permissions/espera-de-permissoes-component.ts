import { Component, type Resource, input } from '@angular/core';

import { aoVoltar } from '#core/navigation/ao-voltar';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaDePermissoesComponent } from './falha-de-permissoes-component';

/** Shows that a resource is loading or has failed. */
@Component({
  selector: 'espera-de-permissoes',
  imports: [CarregandoComponent, FalhaDePermissoesComponent],
  template: `
    @if (recurso().status() === 'error') {
      <falha-de-permissoes [erro]="recurso().error()" (tentar)="recurso().reload()" />
    } @else {
      <app-carregando forma="cartoes" [quantidade]="2" />
    }
  `,
  host: { style: 'display: block' },
})
export class EsperaDePermissoesComponent {
  readonly recurso = input.required<Resource<unknown> & { reload(): boolean }>();

  constructor() {
    aoVoltar(() => this.recurso().status() === 'error' && this.recurso().reload());
  }
}
