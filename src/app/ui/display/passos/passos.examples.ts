/*
 * Renders `app-passos` with `atual` 2 and `total` 4 directly above a page heading.
 */
import { Component } from '@angular/core';

import { PassosComponent } from './passos-component';

@Component({
  selector: 'passos-examples',
  imports: [PassosComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-passos [atual]="2" [total]="4" />
    <h1>Dados do prestador</h1>
  `,
})
export default class PassosExamples {}
