import { Component, computed, input } from '@angular/core';

import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';

interface Lista {
  value(): readonly unknown[];
  /** Without the rows of another filter. */
  atuais?(): readonly unknown[];
  status(): string;
  error?(): unknown;
  hasMore(): boolean;
  next(evento?: Event): void;
}

/** What follows the rows of a paged list, or stands in their place. Inside: "none". */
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
  /** Made by `listaPaginada`. */
  readonly lista = input.required<Lista>();
  readonly forma = input<'lista' | 'cartoes'>('lista');

  protected readonly linhas = computed(() => {
    const lista = this.lista();
    return lista.atuais?.() ?? lista.value();
  });
}
