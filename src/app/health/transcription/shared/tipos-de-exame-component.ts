import { Component, output } from '@angular/core';

import { AtalhoComponent } from '../../shared/atalho-component';
import type { Motivacao } from '../transcricao';

/** The two types of order. A tap on one opens the next page. */
@Component({
  selector: 'app-tipos-de-exame',
  imports: [AtalhoComponent],
  template: `
    <h2>Qual é o tipo do pedido?</h2>
    <div class="ui-list">
      <button app-atalho icone="fal fa-vial" (click)="escolher.emit('laboratorial')">
        Exame Laboratorial
      </button>
      <button app-atalho icone="fal fa-x-ray" (click)="escolher.emit('outros')">
        Outros Exames
      </button>
    </div>
  `,
  host: { class: 'ui-section' },
})
export class TiposDeExameComponent {
  readonly escolher = output<Motivacao>();
}
