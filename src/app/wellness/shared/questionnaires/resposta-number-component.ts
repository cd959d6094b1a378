import { Component, afterNextRender, computed, input } from '@angular/core';

import { SingleScrollPickerComponent } from '#ui/controls/single-scroll-picker/single-scroll-picker-component';
import { Resposta } from './resposta';

/** A whole number, 0 at first. */
@Component({
  selector: 'zad-iziro-resposta-number',
  imports: [SingleScrollPickerComponent],
  template: `<single-scroll-picker
    label="Sua resposta"
    [source]="numeros()"
    [value]="valor() ?? 0"
    (valueChange)="responder($any($event))"
  />`,
  styles: ':host { display: flex; justify-content: center }',
})
export class RespostaNumberComponent extends Resposta {
  readonly valorMinimo = input.required<number>();
  /** How many more numbers there are after `valorMinimo`. */
  readonly valorMaximo = input.required<number>();

  protected readonly numeros = computed(() =>
    Array.from({ length: this.valorMaximo() + 1 }, (_, i) => {
      const value = this.valorMinimo() + i;
      return { value, text: String(value) };
    }),
  );

  constructor() {
    super();
    // The wheel already shows a number: count it as the answer even if the member doesn't turn the wheel.
    afterNextRender(() => {
      if (!this.valor()) this.responder(0);
    });
  }
}
