import { Component, input } from '@angular/core';

import { TextoRicoComponent } from '../../ui/display/texto-rico/texto-rico-component';

/** What the content management says about the service. */
@Component({
  selector: 'app-texto-de-ajuda',
  imports: [TextoRicoComponent],
  template: `
    <img alt="" width="240" height="176" src="assets/img/produtos/teleconsulta/teleconsulta.svg" />
    <h2>O que é o agendamento de consultas?</h2>
    <app-texto-rico [html]="html()" />
  `,
  styles: `
    img {
      align-self: center;
    }
  `,
  host: { class: 'ui-stack' },
})
export class TextoDeAjudaComponent {
  readonly html = input<string>();
}
