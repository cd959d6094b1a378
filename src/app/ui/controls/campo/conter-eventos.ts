import { ElementRef, inject } from '@angular/core';

/**
 * For controls whose outputs are named like native events: those of the elements inside end at the
 * control, so that a page's `(click)` hears the output alone. Call it in the constructor.
 */
export function conterEventos(...nomes: string[]): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  for (const nome of nomes) {
    host.addEventListener(nome, (evento) => evento.stopImmediatePropagation());
  }
}
