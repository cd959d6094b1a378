import { Component, ElementRef, afterRenderEffect, inject, input, untracked } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';

import { FalhaComponent } from '#ui/display/estados/falha/falha-component';

interface Lista {
  status(): string;
  error?(): unknown;
  hasMore(): boolean;
  next(evento?: Event): void;
}

/** The end of a paged list: loads the next page when the member gets there, and shows a failure. */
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
  // Ionic ignores an `ion-infinite-scroll` without height.
  styles: ':host { display: block } ion-infinite-scroll { min-height: 1px }',
})
export class FimDaListaComponent {
  /** A list made by `listaPaginada`. */
  readonly lista = input.required<Lista>();

  constructor() {
    const fim = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // If the rows don't fill the screen, load the next page at once: the member can't scroll to ask for it.
    afterRenderEffect({
      read: () => {
        if (this.lista().status() !== 'resolved' || !this.lista().hasMore()) return;
        const { top, height } = fim.getBoundingClientRect();
        if (height && top < innerHeight) untracked(() => this.lista().next());
      },
    });
  }
}
