/*
 * Lets the member pick one option by reusing the radio card, and passes the choice to `responder`,
 * which ignores an empty or unchanged value.
 */
import { Component, computed, input } from '@angular/core';

import { CardInputRadioComponent } from './card-input-radio-component';
import { Resposta } from './resposta';

/** One of several answers. */
@Component({
  selector: 'zad-iziro-resposta-select',
  imports: [CardInputRadioComponent],
  template: `<zad-iziro-card-input-radio
    [item]="item()"
    [value]="$any(valor())"
    (valueChange)="responder($event)"
  />`,
})
export class RespostaSelectComponent extends Resposta {
  readonly opcoes = input.required<readonly { valor: string; texto: string }[]>();

  /**
   * Renames `texto` to the `label` that the card reads: { valor: 'mal', texto: 'Mal' } becomes {
   * valor: 'mal', label: 'Mal' }.
   */
  protected readonly item = computed(() => ({
    pergunta: 'Sua resposta',
    opcoes: this.opcoes().map(({ valor, texto: label }) => ({ valor, label })),
  }));
}
