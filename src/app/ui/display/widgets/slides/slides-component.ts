import {
  Component,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  afterNextRender,
  inject,
  model,
} from '@angular/core';

/**
 * A carousel in which each child is a slide. Members swipe it or use the arrow keys. The page can move it with
 * its own buttons.
 */
@Component({
  selector: 'app-slides',
  template: '<ng-content />',
  styleUrl: './slides-component.scss',
  // The slides come from the page: encapsulated styles wouldn't reach them.
  encapsulation: ViewEncapsulation.None,
  host: {
    tabindex: '0',
    '(scroll)': 'rolar()',
    // A touch stops the scrolling to `destino`.
    '(pointerdown)': 'destino = undefined',
    '(scrollend)': 'destino = undefined; rolar()',
  },
})
export class SlidesComponent {
  private readonly trilho = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * The number of the visible slide, from 0. After `slideTo` it is the new one at once, while that still
   * scrolls in.
   */
  readonly atual = model(0);

  /** The slide to which `slideTo` is scrolling. The slides that pass by until then don't change `atual`. */
  protected destino?: number;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (typeof ResizeObserver === 'undefined') return;
      // Scroll to the slide when the width changes: when the slides become visible, since they can't scroll
      // before, and when the phone is turned.
      const largura = new ResizeObserver(() => this.rolarAte(this.atual(), 'instant'));
      largura.observe(this.trilho);
      destroyRef.onDestroy(() => largura.disconnect());
    });
  }

  slideNext(): void {
    this.slideTo(this.atual() + 1);
  }

  slidePrev(): void {
    this.slideTo(this.atual() - 1);
  }

  slideTo(indice: number): void {
    if (!this.trilho.children[indice]) return;
    this.destino = indice;
    this.atual.set(indice);
    this.rolarAte(indice);
  }

  protected rolar(): void {
    const { scrollLeft, clientWidth } = this.trilho;
    if (!clientWidth) return;
    const indice = Math.round(scrollLeft / clientWidth);
    if (this.destino !== undefined && this.destino !== indice) return;
    this.destino = undefined;
    this.atual.set(indice);
  }

  private rolarAte(indice: number, behavior?: ScrollBehavior): void {
    this.trilho.scrollTo?.({ left: indice * this.trilho.clientWidth, behavior });
  }
}
