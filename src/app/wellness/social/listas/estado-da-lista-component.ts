/*
 * Chooses what stands below a list's rows. The rows are tested first, so a list that already has
 * some keeps its end component whatever the status. Only an empty list shows the failure, the
 * projected content once resolved, or the placeholder.
 */
import { Component, input } from '@angular/core';

import { CarregandoComponent } from '../../../ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '../../../ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '../../../ui/display/estados/fim-da-lista/fim-da-lista-component';
import type { ListaPorToken } from './lista-por-token';

/** Stands after a list's rows: loading, failed, the way to more, or its content when there are none. */
@Component({
  selector: 'zad-iziro-estado-da-lista',
  imports: [CarregandoComponent, FalhaComponent, FimDaListaComponent],
  template: `
    @if (lista().value().length) {
      <app-fim-da-lista [lista]="lista()" />
    } @else if (lista().status() === 'error') {
      <app-falha (tentar)="lista().reload()" />
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando [forma]="forma()" [quantidade]="5" />
    }
  `,
  host: { style: 'display: block' },
})
export class EstadoDaListaComponent<T> {
  readonly lista = input.required<ListaPorToken<T>>();
  /**
   * Shapes only the loading placeholder.
   */
  readonly forma = input<'lista' | 'cartoes'>('lista');
}
