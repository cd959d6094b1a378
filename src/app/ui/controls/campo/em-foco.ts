import { ElementRef, type Signal, inject } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

const controles = new WeakMap<Element, Signal<AbstractControl | null>>();

/** Registers the element as the field of this form control, for `emFoco`. Call this in the constructor. */
export function anunciarControle(controle: Signal<AbstractControl | null>): void {
  controles.set(inject<ElementRef<Element>>(ElementRef).nativeElement, controle);
}

/** The focused element, if it belongs to the field of this form control. */
export function emFoco(controle: AbstractControl): Element | null {
  const foco = document.activeElement;
  for (let acima = foco; acima; acima = acima.parentElement) {
    if (controles.get(acima)?.() === controle) return foco;
  }
  return null;
}
