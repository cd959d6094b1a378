import { Component } from '@angular/core';

import { Resposta } from './resposta';

/** How much, from 0 to 1 in fifths. */
@Component({
  selector: 'zad-iziro-resposta-range',
  template: `
    <input
      #campo
      type="range"
      aria-label="Sua resposta, de nem um pouco a muito"
      max="1"
      step="0.2"
      [value]="valor() ?? 0"
      (input)="responder(campo.valueAsNumber)"
    />
    <div class="rotulos"><span>Nem um pouco</span><span>Muito</span></div>
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class RespostaRangeComponent extends Resposta {}
