import { inject } from '@angular/core';
import { ResolveEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

/** The number of frames until the closing page is gone, at most. */
const QUADROS = 10;

/**
 * Call this when the app starts. A page that is shown again must be scrolled to where it was left. Browsers do
 * that by themselves. But at the end of a long page, Safari scrolls up when another page covers it, and again
 * when that page closes.
 */
export function voltarAoLugar(): void {
  const lugares = new WeakMap<Element, number>();
  // The last moment before the next page is drawn.
  inject(Router)
    .events.pipe(filter((evento) => evento instanceof ResolveEnd))
    .subscribe(() => {
      for (const rolagem of rolagensDe(document)) lugares.set(rolagem, rolagem.scrollTop);
    });
  // Ionic's page events don't bubble. The document sees them in the capture phase.
  document.addEventListener(
    'ionViewDidEnter',
    ({ target }) => {
      for (const rolagem of rolagensDe(target as Element)) {
        const lugar = lugares.get(rolagem);
        if (lugar) descer(rolagem, lugar);
      }
    },
    true,
  );
}

/**
 * The scrolling elements of the pages and tabs in view. Ionic's function for them can't be used: it answers
 * only later.
 */
function rolagensDe(pagina: ParentNode): Element[] {
  return [...pagina.querySelectorAll('ion-content')]
    .filter((conteudo) => !conteudo.closest('.ion-page-hidden'))
    .flatMap((conteudo) => conteudo.shadowRoot?.querySelector('.inner-scroll') ?? []);
}

/** Scrolls to this place, and keeps it there while the page above is being removed. */
function descer(rolagem: Element, lugar: number): void {
  const gesto = new AbortController();
  for (const evento of ['pointerdown', 'wheel', 'keydown']) {
    addEventListener(evento, () => gesto.abort(), { capture: true, signal: gesto.signal });
  }
  let quadros = 0;
  const tentar = () => {
    // The member has begun to scroll or tap.
    if (gesto.signal.aborted) return;
    if (rolagem.scrollTop < lugar - 1) rolagem.scrollTop = lugar;
    if (++quadros < QUADROS) requestAnimationFrame(tentar);
    else gesto.abort();
  };
  tentar();
}
