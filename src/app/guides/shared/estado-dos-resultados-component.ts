import { Component, input } from '@angular/core';

import type { listaPaginada } from '../../core/http/lista-paginada';
import { CarregandoComponent } from '../../ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '../../ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '../../ui/display/estados/fim-da-lista/fim-da-lista-component';

type Lista = Pick<ReturnType<typeof listaPaginada>, 'hasMore' | 'next' | 'status'> & {
  value(): readonly unknown[];
};

/** Below the rows of a paged list: the shape of the first, the next ones, or the way to try again. */
@Component({
  selector: 'estado-dos-resultados',
  imports: [CarregandoComponent, FalhaComponent, FimDaListaComponent],
  template: `
    @if (lista().value().length) {
      <app-fim-da-lista [lista]="lista()" />
    } @else if (lista().status() === 'error') {
      <app-falha (tentar)="lista().next()" />
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando forma="cartoes" [quantidade]="3" />
    }
  `,
  host: { style: 'display: block' },
})
export class EstadoDosResultadosComponent {
  readonly lista = input.required<Lista>();
}
