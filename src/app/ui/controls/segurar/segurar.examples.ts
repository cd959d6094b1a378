import { Component, signal } from '@angular/core';

import { SegurarDirective } from './segurar-directive';

@Component({
  selector: 'segurar-examples',
  imports: [SegurarDirective],
  template: `
    <button
      type="button"
      class="ui-row"
      (segurar)="feito.set('Segurou')"
      (click)="feito.set('Tocou')"
    >
      <span class="ui-row-text ui-row-title">Toque ou segure</span>
      <span role="status">{{ feito() }}</span>
    </button>
  `,
})
export default class SegurarExamples {
  protected readonly feito = signal('');
}
