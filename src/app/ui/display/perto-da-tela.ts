import {
  DestroyRef,
  ElementRef,
  type Signal,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';

/** In px beyond the part that is seen, also of a list that scrolls by itself. */
const MARGEM = '400px';

/** Turns true when the component comes near the screen: from then on it asks for what it shows. */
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
