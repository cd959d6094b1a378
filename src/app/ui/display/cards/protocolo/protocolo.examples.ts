/*
 * Shows the same number in both layouts: with the copy button alone, and in the middle with
 * sharing added.
 */
import { Component } from '@angular/core';

import { ProtocoloComponent } from './protocolo-component';

@Component({
  selector: 'protocolo-examples',
  imports: [ProtocoloComponent],
  host: { class: 'ui-stack' },
  template: `
    <protocolo protocolo="2026 1114 083527" />
    <protocolo protocolo="2026 1114 083527" [tipoPadrao]="2" />
  `,
})
export default class ProtocoloExamples {}
