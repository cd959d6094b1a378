import { Component, input } from '@angular/core';

import { listaPaginada } from '#core/http/lista-paginada';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { SemItensComponent } from './sem-itens-component';

/** Stands around the rows of a list that grows page by page, and in their place while there are none. */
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
  /** What is said when it has no rows. */
  readonly vazia = input.required<string>();
}
