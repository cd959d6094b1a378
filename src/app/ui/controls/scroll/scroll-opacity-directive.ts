import { Directive, ElementRef, effect, inject, input, signal } from '@angular/core';

import { type ConteudoQueRola, ouvirRolagem } from './ouvir-rolagem';

export interface ConfigScrollOpacity {
  /** The scroll position in px at which the element is invisible. If missing, its own height. */
  offset?: number;
  /** Over how many px before that the element fades. If missing, from the top on. */
  range?: number;
}

/**
 * Fades an element out while the content scrolls down:
 * `<div [scrollOpacity]="{ offset: 120 }" [scrollContent]="content" #foto="scrollOpacity">`.
 */
@Directive({
  selector: '[scrollOpacity]',
  exportAs: 'scrollOpacity',
  host: { '[style.opacity]': 'opacidade()', style: 'transition: opacity 100ms' },
})
export class ScrollOpacityDirective {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly config = input<ConfigScrollOpacity | '' | null>('', { alias: 'scrollOpacity' });
  readonly scrollContent = input<ConteudoQueRola | null>();

  protected readonly opacidade = signal(1);

  constructor() {
    let altura: number | undefined;
    effect((aoMudar) => {
      const { offset, range } = this.config() || {};
      const parar = ouvirRolagem(this.scrollContent(), (posicao) => {
        const fim = offset ?? (altura ??= this.elemento.offsetHeight);
        const distancia = range ?? fim;
        const opacidade = 1 - (posicao - fim + distancia) / distancia;
        this.opacidade.set(Math.min(Math.max(opacidade, 0), 1));
      });
      aoMudar(parar);
    });
  }

  /** The current opacity, from 0 to 1. */
  get curentOpacity(): number {
    return this.opacidade();
  }
}
