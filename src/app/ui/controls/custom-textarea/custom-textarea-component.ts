/*
 * Wraps `custom-input` in its textarea form and keeps no state of its own. Label, value, control
 * and disabled state come from `CampoBase` and go down as inputs, and typed text comes back
 * through `repassar`.
 */
import { Component, input, numberAttribute } from '@angular/core';

import { CampoBase } from '#ui/controls/campo/campo-base';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';

/** A field for several lines of text, with a counter if there is a `maxLength`. */
@Component({
  selector: 'custom-textarea',
  imports: [CustomInputComponent],
  template: `
    <custom-input
      type="textarea"
      [id]="idCampo()"
      [label]="label()"
      [placeholder]="placeholder()"
      [rows]="rows()"
      [minlength]="minLength()"
      [maxlength]="maxLength()"
      [infoError]="infoError()"
      [disabled]="desativado()"
      [control]="controle()"
      [value]="valor()"
      (valueChange)="repassar($event)"
    />
  `,
})
export class CustomTextareaComponent extends CampoBase<string> {
  readonly placeholder = input<string | null>();
  /**
   * `numberAttribute` turns a plain attribute such as rows="3" into the number 3.
   */
  readonly rows = input(5, { transform: numberAttribute });
  readonly minLength = input<number | string | null>();
  readonly maxLength = input<number | string | null>();
}
