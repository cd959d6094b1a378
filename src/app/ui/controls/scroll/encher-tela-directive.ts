import { Directive, ElementRef, afterRenderEffect, inject, input, output } from '@angular/core';

/**
 * Asks for more rows while the list doesn't fill the screen: `ion-infinite-scroll` does so only when the member
 * scrolls, and a short list can't be scrolled.
 *
 *     <ion-infinite-scroll [encherTela]="lista" (faltam)="lista.next()" … />
 */
@Directive({ selector: 'ion-infinite-scroll[encherTela]' })
export class EncherTelaDirective {
  private readonly fim = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly encherTela = input.required<{
    value: () => readonly unknown[];
    status: () => string;
    hasMore: () => boolean;
  }>();

  readonly faltam = output();

  constructor() {
    afterRenderEffect(() => {
      const lista = this.encherTela();
      lista.value();
      if (lista.status() !== 'resolved' || !lista.hasMore()) return;
      const { top, height } = this.fim.getBoundingClientRect();
      // A page that is open below another one is hidden and has no height: it needs no more rows.
      if (height && top < window.innerHeight) this.faltam.emit();
    });
  }
}
