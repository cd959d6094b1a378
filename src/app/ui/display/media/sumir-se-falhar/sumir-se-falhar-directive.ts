import { Directive, input, linkedSignal } from '@angular/core';

/**
 * A picture that can't be loaded leaves in view what lies behind it, until another one takes its
 * place: `<img sumirSeFalhar alt="" [src]="foto()" />`
 */
@Directive({
  selector: 'img[sumirSeFalhar]',
  host: { '[src]': 'src()', '[hidden]': 'falhou()', '(error)': 'falhou.set(true)' },
})
export class SumirSeFalharDirective {
  readonly src = input.required<string | null | undefined>();

  protected readonly falhou = linkedSignal({ source: this.src, computation: () => false });
}
