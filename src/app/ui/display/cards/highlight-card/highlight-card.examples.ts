/*
 * Renders one highlight card of the type "value" with a sample amount that its eye button can
 * hide. The other button has no `fn`, so a tap does nothing.
 */
import { Component } from '@angular/core';

import { HighlightCardComponent } from './highlight-card-component';

@Component({
  selector: 'highlight-card-examples',
  imports: [HighlightCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <highlight-card title="Previdência" type="value" [buttons]="[{ label: 'Ver detalhes' }]">
      <div class="container">
        <p>Saldo</p>
        <p class="ui-amount"><span class="value hidden">R$ 48.310,52</span></p>
      </div>
    </highlight-card>
  `,
})
export default class HighlightCardExamples {}
