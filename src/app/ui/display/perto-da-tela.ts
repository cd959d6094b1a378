import {
  DestroyRef,
  ElementRef,
  type Signal,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';

/** How far from the visible part a component counts as near, also within a scrolling list. */
const MARGEM = '400px';

/** Becomes true when the component comes near the visible part of the page. Use it to load data only then. */
export function pertoDaTela(): Signal<boolean> {
  const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const destroyRef = inject(DestroyRef);
  const perto = signal(typeof IntersectionObserver === 'undefined');
  afterNextRender(() => {
    if (perto()) return;
    const opcoes = { rootMargin: MARGEM, scrollMargin: MARGEM };
    const vigia = new IntersectionObserver((vistas) => {
      if (!vistas.some(({ isIntersecting }) => isIntersecting)) return;
      perto.set(true);
      vigia.disconnect();
    }, opcoes);
    vigia.observe(elemento);
    destroyRef.onDestroy(() => vigia.disconnect());
  });
  return perto;
}
