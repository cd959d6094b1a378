import { Component, input, output } from '@angular/core';

import type { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';

/** The button that sends a form, under what went wrong the last time. */
@Component({
  selector: 'app-enviar',
  imports: [AvisoDeFalhaComponent],
  template: `
    @if (envio().falha(); as falha) {
      <aviso-de-falha>{{ falha }}</aviso-de-falha>
    }
    <button
      type="button"
      class="ui-button"
      [class.button-disabled-clickable]="incompleto()"
      [attr.aria-busy]="envio().enviando() || esperando()"
      (click)="enviar.emit()"
    >
      {{ rotulo() }}
    </button>
  `,
  host: { class: 'ui-actions' },
})
export class EnviarComponent {
  readonly envio = input.required<EnvioUnico>();
  readonly rotulo = input('Enviar alterações');
  /** Makes the button only look unavailable: a tap says what is missing. */
  readonly incompleto = input(false);
  /** Something is being looked up for the form: sending waits for it. */
  readonly esperando = input(false);
  readonly enviar = output();
}
