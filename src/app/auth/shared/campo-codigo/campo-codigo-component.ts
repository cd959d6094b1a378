import { Component, input } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { MolduraCampoComponent } from '#ui/controls/campo/moldura-campo-component';

/**
 * The field for a code that was sent to the member. The code can have any length, and its letters are spaced
 * out. Phones offer to fill it in from the message.
 */
@Component({
  selector: 'campo-codigo',
  imports: [MolduraCampoComponent],
  template: `
    <moldura-campo [campo]="this">
      <input
        autocapitalize="none"
        autocomplete="one-time-code"
        spellcheck="false"
        [id]="idCampo()"
        [attr.inputmode]="inputmode()"
        [value]="valor() ?? ''"
        [disabled]="desativado()"
        [attr.aria-invalid]="invalido()"
        [attr.aria-describedby]="idMensagem"
        (input)="aoEscrever($any($event.target))"
      />
      <ng-content select=".erro-content" ngProjectAs=".erro-content" />
    </moldura-campo>
  `,
  styles: `
    input {
      font: var(--type-number);
      letter-spacing: 0.35em;
    }
  `,
})
export class CampoCodigoComponent extends CampoBase<string> {
  readonly inputmode = input<'numeric' | 'text'>('text');

  /** Remove blanks: a code that is copied from a message often brings some. */
  protected aoEscrever(campo: HTMLInputElement): void {
    const codigo = campo.value.replace(/\s/g, '');
    if (codigo !== campo.value) campo.value = codigo;
    this.mudar(codigo);
  }
}
