import { Component } from '@angular/core';

import { Resposta } from './resposta';

/** Asks for an amount with a slider from 0 to 1, in steps of 0.2. */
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
