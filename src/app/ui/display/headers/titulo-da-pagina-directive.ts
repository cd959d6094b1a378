import { DestroyRef, Directive, ElementRef, afterNextRender, inject, output } from '@angular/core';

/**
 * Moves the large title from the header into the page's content, so that it scrolls away and leaves room for
 * the content. `passou` tells the header when the title can't be read any more: the header then shows it in its
 * bar.
 */
@Directive({ selector: '[tituloDaPagina]' })
export class TituloDaPaginaDirective {
  private readonly titulo = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  readonly passou = output<boolean>();

  constructor() {
    afterNextRender(() => {
      const pagina = this.titulo.parentElement?.parentElement;
      if (!pagina || pagina.closest('ion-content')) return;

      // The page may replace its `ion-content`: move the title into the new one.
      const acompanhar = () => {
        const conteudo = pagina.querySelector(':scope > ion-content');
        if (conteudo && this.titulo.parentElement !== conteudo) conteudo.prepend(this.titulo);
      };
      acompanhar();
      const trocas = new MutationObserver(acompanhar);
      trocas.observe(pagina, { childList: true });
      this.destroyRef.onDestroy(() => {
        trocas.disconnect();
        this.titulo.remove();
      });
      this.observar();
    });
  }

  private observar(): void {
    if (typeof IntersectionObserver === 'undefined') return;
    const legivel = 0.5;
    const visivel = new IntersectionObserver(
      ([{ intersectionRatio, boundingClientRect: lugar }]) => {
        // A page that is open below another one is hidden and has no height. Its title hasn't scrolled away.
        if (lugar.height) this.passou.emit(intersectionRatio < legivel);
      },
      { threshold: legivel },
    );
    // Observe only the heading: the picture beside it may be higher.
    visivel.observe(this.titulo.querySelector('h1') ?? this.titulo);
    this.destroyRef.onDestroy(() => visivel.disconnect());
  }
}
