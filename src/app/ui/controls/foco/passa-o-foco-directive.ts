import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const LUGARES = 'h1, h2, h3, [passaOFoco]';

/**
 * For a button that is gone once it has done its work, such as "Limpar filtros" or "Remover". The focus
 * would go with it: it passes to the entry or the heading above.
 */
@Directive({ selector: '[passaOFoco]', host: { '(click)': 'olharAcima()' } })
export class PassaOFocoDirective {
  private readonly botao = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private acima: HTMLElement[] = [];

  constructor() {
    inject(DestroyRef).onDestroy(() => requestAnimationFrame(() => this.passar()));
  }

  protected olharAcima(): void {
    const pagina = this.botao.closest('.ion-page') ?? document.body;
    this.acima = [...pagina.querySelectorAll<HTMLElement>(LUGARES)]
      .filter((um) => um.compareDocumentPosition(this.botao) & Node.DOCUMENT_POSITION_FOLLOWING)
      .reverse();
  }

  private passar(): void {
    // Somebody else has taken it already.
    if (document.activeElement && document.activeElement !== document.body) return;
    const destino = this.acima.find(({ isConnected }) => isConnected);
    if (!destino) return;
    if (destino.tabIndex < 0) destino.tabIndex = -1;
    destino.focus({ preventScroll: true });
  }
}
