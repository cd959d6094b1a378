import { Component, input, output } from '@angular/core';

import type { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';

/** The button that sends a form. Above it stands what went wrong the last time. */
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
  /** The button only looks disabled: a tap says what is missing. */
  readonly incompleto = input(false);
  /** The form is still looking something up, such as a postcode: sending waits for that. */
  readonly esperando = input(false);
  readonly enviar = output();
}
