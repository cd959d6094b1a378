import { Component } from '@angular/core';

/** The text below the heading of a guide's page. */
@Component({
  selector: 'gmsv2-texto-descricao',
  template: '<p class="ui-muted"><ng-content /></p>',
  styles: ':host { display: block }',
})
export class Gmsv2TextoDescricaoComponent {}
