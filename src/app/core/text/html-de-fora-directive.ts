import { Directive, ElementRef, effect, inject, input } from '@angular/core';

import { textoDeHtml } from './texto-de-html';

/**
 * Shows a text from outside that may contain HTML: `<p [htmlDeFora]="aviso.descricao"></p>`. The sanitiser is
 * loaded with the first text that does. Until then, or without a network, the plain text is shown.
 */
@Directive({ selector: '[htmlDeFora]' })
export class HtmlDeForaDirective {
  readonly htmlDeFora = input.required<string | null | undefined>();

  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const html = this.htmlDeFora() ?? '';
      const formatado = /[<&]/.test(html);
      elemento.textContent = formatado ? textoDeHtml(html) : html;
      if (formatado) void this.formatar(elemento, html);
    });
  }

  private async formatar(elemento: HTMLElement, html: string): Promise<void> {
    const sanitizador = await import('./sanitizar-html').catch(() => undefined);
    if (sanitizador && html === this.htmlDeFora()) {
      elemento.innerHTML = sanitizador.sanitizarHtml(html);
    }
  }
}
