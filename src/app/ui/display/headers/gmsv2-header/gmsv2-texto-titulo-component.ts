import { Component } from '@angular/core';

/** The heading of a guide's page. */
@Component({
  selector: 'gmsv2-texto-titulo',
  template: '<h1><ng-content /></h1>',
  styles: ':host { display: block }',
})
export class Gmsv2TextoTituloComponent {}
