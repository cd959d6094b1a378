import { Component, input, output } from '@angular/core';

import { juntar } from '#core/text/juntar';
import { ReaisPipe } from '#core/text/reais-pipe';
import type { GuiaDaPrevia } from './previa-producao-service';

@Component({
  selector: 'guia-card',
  imports: [ReaisPipe],
  template: `
    @let item = guia();
    <div class="ui-card">
      <span class="ui-small ui-muted ui-number"
        >GUIA:
        {{ juntar(' · ', item.numeroGuia || '--', item.dataAtendimento?.slice(0, 10)) }}</span
      >
      <h3>{{ titulo() }}</h3>
      <p class="ui-small">
        PACIENTE • {{ item.beneficiario || '--' }}
        @if (item.valorGuia) {
          <br />VALOR • {{ item.valorGuia | reais }}
        }
      </p>
      <button type="button" class="ui-link ui-stretched" (click)="clickProximo.emit()">
        Procedimentos <i class="fal fa-chevron-right" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styles: `
    button {
      align-self: start;
    }
  `,
  host: { class: 'ui-section' },
})
export class GuiaCardComponent {
  readonly guia = input.required<GuiaDaPrevia>();
  readonly titulo = input.required<string>();
  readonly clickProximo = output();

  protected readonly juntar = juntar;
}
