import { Component, input } from '@angular/core';

import { listaPaginada } from '#core/http/lista-paginada';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { SemItensComponent } from './sem-itens-component';

/**
 * Shows the rows of a list that loads page by page. Without rows it shows the loading sign, the failure or
 * `vazia`.
 */
@Component({
  selector: 'fv-lista',
  imports: [CarregandoComponent, FalhaComponent, FimDaListaComponent, SemItensComponent],
  template: `
    @let status = lista().status();
    @if (lista().value().length || (status === 'resolved' && lista().hasMore())) {
      <ng-content />
      <app-fim-da-lista [lista]="lista()" />
    } @else if (status === 'error') {
      <app-falha [erro]="lista().error()" (tentar)="lista().next()" />
    } @else if (status === 'resolved') {
      <fv-sem-itens [titulo]="vazia()" />
    } @else {
      <app-carregando [quantidade]="3" />
    }
  `,
  host: { class: 'ui-section' },
})
export class ListaComponent {
  readonly lista = input.required<
    Pick<ReturnType<typeof listaPaginada>, 'status' | 'error' | 'hasMore' | 'next'> & {
      value(): readonly unknown[];
    }
  >();
  /** The text for a list without rows. */
  readonly vazia = input.required<string>();
}
