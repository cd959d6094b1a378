import { Component, input } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';

import type { listaPaginada } from '../../core/http/lista-paginada';
import { CarregandoComponent } from '../../ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '../../ui/display/estados/falha/falha-component';

type Lista = Pick<ReturnType<typeof listaPaginada>, 'hasMore' | 'next' | 'status'> & {
  value(): readonly unknown[];
};

/** Below the rows of a paged list: the shape of the first, the next ones, or the way to try again. */
@Component({
  selector: 'fim-da-lista',
  imports: [CarregandoComponent, FalhaComponent, IonInfiniteScroll, IonInfiniteScrollContent],
  template: `
    @let vazia = !lista().value().length;
    @if (lista().status() === 'error') {
      <app-falha [compacta]="!vazia" (tentar)="lista().next()" />
    } @else if (!vazia) {
      <ion-infinite-scroll [disabled]="!lista().hasMore()" (ionInfinite)="lista().next($event)">
        <ion-infinite-scroll-content />
      </ion-infinite-scroll>
    } @else if (lista().status() === 'resolved') {
      <ng-content />
    } @else {
      <app-carregando forma="cartoes" [quantidade]="3" />
    }
  `,
  host: { style: 'display: block' },
})
export class FimDaListaComponent {
  readonly lista = input.required<Lista>();
}
