import { Directive, ElementRef, effect, inject, input, signal } from '@angular/core';

import { type ConteudoQueRola, ouvirRolagem } from './ouvir-rolagem';

export interface ConfigScrollHide {
  /** The CSS property that moves the element. If missing, "margin-top". */
  cssProperty?: string;
  /** How far the element moves, in px. If missing, by its own height. */
  maxValue?: number;
}

/** Slides an element out of view while the content scrolls down, and back when it scrolls up. */
@Directive({ selector: '[scrollHide]', host: { '[class.collapsed]': 'collapsed()' } })
export class ScrollHideDirective {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly config = input<ConfigScrollHide | '' | null>('', { alias: 'scrollHide' });
  readonly scrollContent = input<ConteudoQueRola | null>();
  readonly maxHeight = input<number | null>();

  protected readonly collapsed = signal(false);

  constructor() {
    effect((aoMudar) => {
      const { cssProperty = 'margin-top', maxValue } = this.config() || {};
      const maximo = this.maxHeight() ?? maxValue;
      this.elemento.style.transition = `${cssProperty} 200ms`;
      let anterior = 0;
      const parar = ouvirRolagem(this.scrollContent(), (posicao) => {
        // Ignore the first scroll event after the top: it has no position before it to compare with.
        const recolher = anterior > 0 && posicao > anterior;
        const mudou = anterior > 0 && posicao !== anterior && recolher !== this.collapsed();
        anterior = posicao;
        if (!mudou) return;
        const distancia = recolher ? (maximo ?? this.elemento.offsetHeight) : 0;
        this.collapsed.set(recolher);
        this.elemento.style.setProperty(cssProperty, `${-distancia}px`);
      });
      aoMudar(parar);
    });
  }
}
