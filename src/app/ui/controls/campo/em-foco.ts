import { ElementRef, type Signal, inject } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

const controles = new WeakMap<Element, Signal<AbstractControl | null>>();

/** So that the page knows the field by its control. Call it in the constructor. */
export function anunciarControle(controle: Signal<AbstractControl | null>): void {
  controles.set(inject<ElementRef<Element>>(ElementRef).nativeElement, controle);
}

/** What the member types into, when it is the field of this control. */
export function emFoco(controle: AbstractControl): Element | null {
  const foco = document.activeElement;
  for (let acima = foco; acima; acima = acima.parentElement) {
    if (controles.get(acima)?.() === controle) return foco;
  }
  return null;
}
