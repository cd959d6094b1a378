import { Component, computed, input } from '@angular/core';

import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';

interface Lista {
  value(): readonly unknown[];
  /** The rows for the current filter. `value()` may still hold those of the last one. */
  atuais?(): readonly unknown[];
  status(): string;
  error?(): unknown;
  hasMore(): boolean;
  next(evento?: Event): void;
}

/**
 * Stands below the rows of a paged list. While there are no rows, shows a loading sign, a failure, or the
 * content between the tags, which says that the list is empty.
 */
@Component({
  selector: 'app-estado-da-lista',
  imports: [CarregandoComponent, FalhaComponent, FimDaListaComponent],
  template: `
    @if (linhas().length) {
      <app-fim-da-lista [lista]="lista()" />
    } @else if (lista().status() === 'error') {
      <app-falha leitura [erro]="lista().error?.()" (tentar)="lista().next()" />
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando [forma]="forma()" />
    }
  `,
  host: { style: 'display: block' },
})
export class EstadoDaListaComponent {
  /** A list made by `listaPaginada`. */
  readonly lista = input.required<Lista>();
  readonly forma = input<'lista' | 'cartoes'>('lista');

  protected readonly linhas = computed(() => {
    const lista = this.lista();
    return lista.atuais?.() ?? lista.value();
  });
}
