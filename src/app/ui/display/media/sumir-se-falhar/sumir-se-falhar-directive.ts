import { Directive, input, linkedSignal } from '@angular/core';

/**
 * Hides a picture that can't be loaded, so that what lies behind it is visible. A new `src` is tried again.
 *
 *     <img sumirSeFalhar alt="" [src]="foto()" />
 */
@Directive({
  selector: 'img[sumirSeFalhar]',
  host: { '[src]': 'src()', '[hidden]': 'falhou()', '(error)': 'falhou.set(true)' },
})
export class SumirSeFalharDirective {
  readonly src = input.required<string | null | undefined>();

  protected readonly falhou = linkedSignal({ source: this.src, computation: () => false });
}
