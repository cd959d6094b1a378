/*
 * Draws a labelled group of radio buttons over the value that `CampoBase` holds. A choice goes out
 * through `mudar`, and the checked mark is read back from `valor()`, so it follows the field's
 * value and not only the last tap.
 */
import { Component, input } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';

/** Offers two or three choices. None of them is chosen from the start. */
@Component({
  selector: 'app-escolha',
  imports: [ErrorMsgComponent],
  template: `
    <div class="ui-field-label" [id]="idRotulo">{{ label() }}</div>
    <div
      class="ui-list"
      role="radiogroup"
      [attr.aria-labelledby]="idRotulo"
      [attr.aria-describedby]="idMensagem"
    >
      @for (opcao of opcoes(); track opcao.valor) {
        <label class="ui-row">
          <input
            type="radio"
            class="ui-mark"
            [name]="idRotulo"
            [checked]="valor() === opcao.valor"
            (change)="mudar(opcao.valor)"
          />
          <span class="ui-row-title">{{ opcao.rotulo }}</span>
        </label>
      }
    </div>
    <error-msg [id]="idMensagem" [label]="label()" [control]="controle()" />
  `,
})
export class EscolhaComponent extends CampoBase<string> {
  /**
   * Each `valor` has to be different: it tracks the option and decides which button is checked.
   */
  readonly opcoes = input.required<readonly { valor: string; rotulo: string }[]>();
}
