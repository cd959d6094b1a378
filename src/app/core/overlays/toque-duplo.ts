import { DestroyRef, ElementRef, effect, inject, untracked } from '@angular/core';

/**
 * In ms. After something new has appeared, another tap at the same place within this time counts as the second
 * half of a double tap.
 */
const TOQUE_DUPLO = 400;

/** The place of the last tap. Before the first one, it is outside the window. */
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
 * Many people tap twice. Call this when a page, a window or the next step is about to open, and again when it
 * has opened. The second tap then does nothing. It would otherwise open the page twice, close it again, or
 * press the button that has appeared under the finger. A tap at another place works at once.
 *
 * If the code of the page or window must load first, give its promise: taps at this place do nothing until then.
 */
export function ignorarToqueDuplo(carga?: Promise<unknown>): void {
  clearTimeout(espera);
  Object.assign(escudo.style, { left: `${ultimo.x}px`, top: `${ultimo.y}px` });
  document.body.append(escudo);
  // Start to count when the new content can be seen. Taps from before, while the phone was busy drawing, arrive
  // earlier.
  const contar = () =>
    requestAnimationFrame(() => {
      clearTimeout(espera);
      espera = setTimeout(() => escudo.remove(), TOQUE_DUPLO);
    });
  if (carga) void carga.then(contar, contar);
  else contar();
}

/**
 * Calls `ignorarToqueDuplo` whenever a page goes on to its next step. Call it in a constructor.
 *
 * A busy phone may report the second tap before it has drawn the next step. That tap was meant for the last
 * step, and is ignored.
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
