/*
 * Joins a native checkbox to the shared field base: `valor` sets the tick, and a change goes back
 * through `mudar`. The link stands beside the label, not inside it, so a tap on it opens the text
 * without changing the tick. The checkbox takes its accessible name from the span around both, so
 * label and link are read together.
 */
import { Component, input, output } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';

/** A tick box by which the user confirms knowing a text, and the link to that text. */
@Component({
  selector: 'campo-ciente',
  imports: [ErrorMsgComponent],
  template: `
    <div>
      <input
        type="checkbox"
        class="ui-mark"
        [id]="idCampo()"
        [checked]="valor()"
        [disabled]="desativado()"
        [attr.aria-labelledby]="idRotulo"
        [attr.aria-invalid]="invalido()"
        [attr.aria-describedby]="idMensagem"
        (change)="mudar($any($event.target).checked)"
      />
      <span [id]="idRotulo">
        <label [for]="idCampo()">{{ label() }} </label>
        <a [href]="endereco()" (click)="abrir.emit(); $event.preventDefault()">{{ link() }}</a>
      </span>
    </div>
    <error-msg [id]="idMensagem" [control]="controle()" />
  `,
  styles: `
    div {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-height: var(--touch);
    }

    :host(.is-error) input {
      border-color: var(--danger);
    }
  `,
})
export class CampoCienteComponent extends CampoBase<boolean> {
  readonly link = input.required<string>();
  /**
   * Serves as the link's href only: the click handler cancels the browser's navigation and emits
   * `abrir` instead.
   */
  readonly endereco = input.required<string>();
  /** The link was tapped; the page opens the text. */
  readonly abrir = output();
}
