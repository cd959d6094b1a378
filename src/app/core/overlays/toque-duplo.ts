import { DestroyRef, ElementRef, effect, inject, untracked } from '@angular/core';

/**
 * How long a tap at the same place still belongs to the one before, once something new has come up,
 * in ms.
 */
const TOQUE_DUPLO = 400;

/** Outside the window until the first tap. */
const ultimo = { x: -100, y: -100 };
const escudo = document.createElement('div');
escudo.className = 'toque-duplo';
let espera: ReturnType<typeof setTimeout> | undefined;

addEventListener(
  'pointerdown',
  ({ clientX, clientY }) => Object.assign(ultimo, { x: clientX, y: clientY }),
  true,
);

/**
 * Many tap twice. Call this as soon as a page, a window or the next step is to open, and when it is
 * there: the second tap neither opens another one, nor closes this one, nor hits the button that has
 * come up under the finger. A tap at another place is meant, and acts at once.
 */
export function ignorarToqueDuplo(): void {
  clearTimeout(espera);
  Object.assign(escudo.style, { left: `${ultimo.x}px`, top: `${ultimo.y}px` });
  document.body.append(escudo);
  // Counted from when it can be seen: taps made while the phone was busy drawing arrive before.
  requestAnimationFrame(() => {
    clearTimeout(espera);
    espera = setTimeout(() => escudo.remove(), TOQUE_DUPLO);
  });
}

/**
 * Calls `ignorarToqueDuplo` whenever a page moves on to its next step. Call it in a constructor. A busy phone may
 * hand over the second tap before it has drawn that step: it was meant for the one before, and is dropped.
 */
export function ignorarToqueDuploACada(passo: () => unknown): void {
  const elemento = inject<ElementRef<Element>>(ElementRef).nativeElement;
  let primeiro = true;
  let desenhado: unknown;
  effect(() => {
    desenhado = passo();
    if (!primeiro) ignorarToqueDuplo();
    primeiro = false;
  });
  const conferir = (toque: Event) => {
    const aqui = elemento.closest('.ion-page')?.contains(toque.target as Node);
    if (!aqui || primeiro || untracked(passo) === desenhado) return;
    toque.preventDefault();
    toque.stopImmediatePropagation();
  };
  addEventListener('click', conferir, true);
  inject(DestroyRef).onDestroy(() => removeEventListener('click', conferir, true));
}
