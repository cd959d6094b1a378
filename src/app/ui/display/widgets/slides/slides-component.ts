import {
  Component,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  afterNextRender,
  inject,
  model,
} from '@angular/core';

/** One child a screen: swiped, moved by keys, or by the buttons of the page around. */
@Component({
  selector: 'app-slides',
  template: '<ng-content />',
  styleUrl: './slides-component.scss',
  // The slides are the page's own.
  encapsulation: ViewEncapsulation.None,
  host: {
    tabindex: '0',
    '(scroll)': 'rolar()',
    // Somebody stopped it on its way.
    '(pointerdown)': 'destino = undefined',
    '(scrollend)': 'destino = undefined; rolar()',
  },
})
export class SlidesComponent {
  private readonly trilho = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The slide shown, from 0; while one comes in, already the new one. */
  readonly atual = model(0);

  /** On the way there the slides between don't count. */
  protected destino?: number;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (typeof ResizeObserver === 'undefined') return;
      // Nothing scrolls before it is on the screen, and a turned phone keeps its slide.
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
