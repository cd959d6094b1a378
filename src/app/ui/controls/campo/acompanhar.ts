import { type Signal, signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

const mudancas = new WeakMap<AbstractControl, Signal<number>>();

/**
 * Returns the form control, and makes the template or `computed` that calls this update whenever the control's
 * value, errors or marks change: `acompanhar(control).touched`.
 */
export function acompanhar<T extends AbstractControl | null | undefined>(control: T): T {
  if (!control) return control;
  let mudanca = mudancas.get(control);
  if (!mudanca) {
    const contagem = signal(0);
    control.events.subscribe(() => contagem.update((n) => n + 1));
    mudancas.set(control, (mudanca = contagem));
  }
  mudanca();
  return control;
}
