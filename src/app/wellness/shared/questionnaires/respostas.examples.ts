/*
 * Puts the three answer fields on one page with fixed values and no form. The choice starts at
 * "bem" and the slider at 0.6. The wheel offers 0 to 12 and has no value, so it reports 0 by
 * itself after the first render.
 */
import { Component } from '@angular/core';

import { RespostaNumberComponent } from './resposta-number-component';
import { RespostaRangeComponent } from './resposta-range-component';
import { RespostaSelectComponent } from './resposta-select-component';

@Component({
  selector: 'zad-iziro-respostas-examples',
  imports: [RespostaNumberComponent, RespostaRangeComponent, RespostaSelectComponent],
  template: `
    <h3>Como você dormiu?</h3>
    <zad-iziro-resposta-select value="bem" [opcoes]="opcoes" />
    <h3>Você se sente descansado?</h3>
    <zad-iziro-resposta-range [value]="0.6" />
    <h3>Quantas horas você dormiu?</h3>
    <zad-iziro-resposta-number [valorMinimo]="0" [valorMaximo]="12" />
  `,
  host: { class: 'ui-stack' },
})
export default class RespostasExamples {
  /**
   * The `value` in the template must equal one of these `valor` entries for an option to start
   * selected.
   */
  protected readonly opcoes = [
    { valor: 'bem', texto: 'Bem' },
    { valor: 'acordei', texto: 'Acordei algumas vezes, mas voltei a dormir logo depois' },
    { valor: 'mal', texto: 'Mal' },
  ];
}
