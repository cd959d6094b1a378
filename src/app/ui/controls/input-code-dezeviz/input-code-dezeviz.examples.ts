/*
 * Shows two rows of boxes. The first stores what it emits in `codigo`, and the text below falls
 * back to a hint while that is null; the second has `customInvalid` set.
 */
import { Component, signal } from '@angular/core';

import { InputCodeDezevizComponent } from './input-code-dezeviz-component';

@Component({
  selector: 'input-code-dezeviz-examples',
  imports: [InputCodeDezevizComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-input-code-dezeviz (onValidCode)="codigo.set($event)" />
    <p>{{ codigo() ?? 'Falta um dígito' }}</p>
    <app-input-code-dezeviz customInvalid />
  `,
})
export default class InputCodeDezevizExamples {
  protected readonly codigo = signal<string | null>(null);
}
