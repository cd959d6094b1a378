import { Component, type Signal, input } from '@angular/core';

import type { listaPaginada } from '../../core/http/lista-paginada';
import { CarregandoComponent } from '../../ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '../../ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '../../ui/display/estados/fim-da-lista/fim-da-lista-component';

type Lista = Pick<ReturnType<typeof listaPaginada>, 'status' | 'hasMore' | 'next'> & {
  value: Signal<readonly unknown[]>;
};

/** What follows the rows of a paged list, or stands in their place. Inside: "none". */
@Component({
  selector: 'app-estado-da-lista',
  imports: [CarregandoComponent, FalhaComponent, FimDaListaComponent],
  template: `
    @if (lista().value().length) {
      <app-fim-da-lista [lista]="lista()" />
    } @else if (lista().status() === 'error') {
      <app-falha (tentar)="lista().next()" />
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando />
    }
  `,
  host: { style: 'display: block' },
})
export class EstadoDaListaComponent {
  readonly lista = input.required<Lista>();
}
