import { Directive, ElementRef, effect, inject, input, signal } from '@angular/core';

import { type ConteudoQueRola, ouvirRolagem } from './ouvir-rolagem';

export interface ConfigScrollHide {
  /** What moves the element; the margin above it unless given. */
  cssProperty?: string;
  /** How far, in px; the element's own height unless given. */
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
        // The first movement after the top only says where one is.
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
