import { inject } from '@angular/core';
import { ResolveEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

/** So many frames it takes at most until the page that is left has gone. */
const QUADROS = 10;

/**
 * For the start of the app: a page that one comes back to stands where it was left. Browsers see to that
 * themselves, but Safari moves whoever is at the end of a long page up when another one is laid over it, and
 * when that is taken away.
 */
export function voltarAoLugar(): void {
  const lugares = new WeakMap<Element, number>();
  // The last moment before: the next page is drawn at once.
  inject(Router)
    .events.pipe(filter((evento) => evento instanceof ResolveEnd))
    .subscribe(() => {
      for (const rolagem of rolagensDe(document)) lugares.set(rolagem, rolagem.scrollTop);
    });
  // Ionic's event does not bubble, but the document sees it on its way down.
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

/** Not of pages and tabs that lie behind the open ones. Ionic's own question for them comes too late. */
function rolagensDe(pagina: ParentNode): Element[] {
  return [...pagina.querySelectorAll('ion-content')]
    .filter((conteudo) => !conteudo.closest('.ion-page-hidden'))
    .flatMap((conteudo) => conteudo.shadowRoot?.querySelector('.inner-scroll') ?? []);
}

/** Stays there, too, while the page that lay over it is taken away. */
function descer(rolagem: Element, lugar: number): void {
  const gesto = new AbortController();
  for (const evento of ['pointerdown', 'wheel', 'keydown']) {
    addEventListener(evento, () => gesto.abort(), { capture: true, signal: gesto.signal });
  }
  let quadros = 0;
  const tentar = () => {
    // The member goes elsewhere by now.
    if (gesto.signal.aborted) return;
    if (rolagem.scrollTop < lugar - 1) rolagem.scrollTop = lugar;
    if (++quadros < QUADROS) requestAnimationFrame(tentar);
    else gesto.abort();
  };
  tentar();
}
