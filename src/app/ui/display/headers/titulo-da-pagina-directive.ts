import { DestroyRef, Directive, ElementRef, afterNextRender, inject, output } from '@angular/core';

/**
 * The large title stands in the header's template, but belongs to the page's content: it scrolls
 * away with it, so that small screens and large letters keep their room. The header hears when it can't
 * be read any more and shows the title in its bar instead.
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

      // A page may swap its content, and the title in it.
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
        // A page that lies beneath another one has no height: its heading did not scroll away.
        if (lugar.height) this.passou.emit(intersectionRatio < legivel);
      },
      { threshold: legivel },
    );
    // Without the picture beside it, which may be higher.
    visivel.observe(this.titulo.querySelector('h1') ?? this.titulo);
    this.destroyRef.onDestroy(() => visivel.disconnect());
  }
}
