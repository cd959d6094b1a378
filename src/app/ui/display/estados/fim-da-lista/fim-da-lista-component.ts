import { Component, ElementRef, afterRenderEffect, inject, input, untracked } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';

import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

interface Lista {
  status(): string;
  error?(): unknown;
  hasMore(): boolean;
  next(evento?: Event): void;
}

/** The end of a list that grows page by page: asks for more, and says when that has failed. */
@Component({
  selector: 'app-fim-da-lista',
  imports: [FalhaComponent, IonInfiniteScroll],
  template: `
    @if (lista().status() === 'error') {
      <app-falha compacta leitura [erro]="lista().error?.()" (tentar)="lista().next()" />
    } @else if (lista().hasMore()) {
      <button
        type="button"
        class="ui-button is-text"
        [attr.aria-busy]="lista().status() === 'loading'"
        (click)="lista().next()"
      >
        Mostrar mais
      </button>
    }
    <ion-infinite-scroll
      threshold="400px"
      [disabled]="!lista().hasMore() || lista().status() === 'error'"
      (ionInfinite)="lista().next($event)"
    />
  `,
  // Ionic doesn't watch an element without height.
  styles: ':host { display: block } ion-infinite-scroll { min-height: 1px }',
})
export class FimDaListaComponent {
  /** Made by `listaPaginada`. */
  readonly lista = input.required<Lista>();

  constructor() {
    const fim = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Rows that don't fill the screen are never scrolled: only the next page tells whether they are all.
    afterRenderEffect({
      read: () => {
        if (this.lista().status() !== 'resolved' || !this.lista().hasMore()) return;
        const { top, height } = fim.getBoundingClientRect();
        if (height && top < innerHeight) untracked(() => this.lista().next());
      },
    });
  }
}
