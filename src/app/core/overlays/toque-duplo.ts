import { effect } from '@angular/core';

/** So long after a tap another one belongs to it, in ms. */
const TOQUE_DUPLO = 400;

let espera: ReturnType<typeof setTimeout> | undefined;

/**
 * Many tap twice. Call this as soon as a window or the next step is to open: the second tap neither
 * opens another one, nor closes this one, nor hits the button that has come up under the finger.
 */
export function ignorarToqueDuplo(): void {
  clearTimeout(espera);
  document.body.classList.add('ignora-toques');
  espera = setTimeout(() => document.body.classList.remove('ignora-toques'), TOQUE_DUPLO);
}

/** The same whenever a page moves on to its next step. Call it in a constructor. */
export function ignorarToqueDuploACada(passo: () => unknown): void {
  let primeiro = true;
  effect(() => {
    passo();
    if (!primeiro) ignorarToqueDuplo();
    primeiro = false;
  });
}
