import { ElementRef, inject } from '@angular/core';

/**
 * For controls with outputs named like native events: stops those events of the elements inside at the control,
 * so that `(click)` on a page hears only the output. Call this in the constructor.
 */
export function conterEventos(...nomes: string[]): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  for (const nome of nomes) {
    host.addEventListener(nome, (evento) => evento.stopImmediatePropagation());
  }
}
