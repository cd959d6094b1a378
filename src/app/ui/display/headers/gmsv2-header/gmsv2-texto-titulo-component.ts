import { Component } from '@angular/core';

/** The heading of a guide's page. */
@Component({
  selector: 'gmsv2-texto-titulo',
  template: '<h1><ng-content /></h1>',
  styles: ':host { display: block } h1 { font: var(--type-title); font-size: min(1.375rem, 10vw) }',
})
export class Gmsv2TextoTituloComponent {}
