import { Component, type Signal, input } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';

import { listaPaginada } from '../../core/http/lista-paginada';
import { CarregandoComponent } from '../../ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '../../ui/display/estados/falha/falha-component';

type Lista = Pick<ReturnType<typeof listaPaginada>, 'status' | 'hasMore' | 'next'> & {
  value: Signal<readonly unknown[]>;
};

/** What follows the rows of a paged list: the wait, the failure, or more rows. Inside: "none". */
@Component({
  selector: 'app-fim-da-lista',
  imports: [CarregandoComponent, FalhaComponent, IonInfiniteScroll],
  template: `
    @let temLinhas = lista().value().length > 0;
    @if (lista().status() === 'error') {
      <app-falha [compacta]="temLinhas" (tentar)="lista().next()" />
    } @else if (temLinhas) {
      @if (lista().hasMore()) {
        <button
          type="button"
          class="ui-button is-text"
          [attr.aria-busy]="lista().status() === 'loading'"
          (click)="lista().next()"
        >
          Ver mais
        </button>
      }
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando />
    }
    <ion-infinite-scroll
      [disabled]="!lista().hasMore() || lista().status() === 'error'"
      (ionInfinite)="lista().next($event)"
    />
  `,
  host: { style: 'display: block' },
})
export class FimDaListaComponent {
  readonly lista = input.required<Lista>();
}
