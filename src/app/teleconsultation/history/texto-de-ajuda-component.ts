import { Component, input, resource } from '@angular/core';

import { EsperaComponent } from '../../ui/display/estados/espera/espera-component';
import { TextoRicoComponent } from '../../ui/display/texto-rico/texto-rico-component';

/** What the content management says about the service. */
@Component({
  selector: 'app-texto-de-ajuda',
  imports: [EsperaComponent, TextoRicoComponent],
  template: `
    <img alt="" width="240" height="176" src="assets/img/produtos/teleconsulta/teleconsulta.svg" />
    <h2>O que é o agendamento de consultas?</h2>
    @if (html.hasValue()) {
      <app-texto-rico [html]="html.value()" />
    } @else {
      <app-espera compacta [quantidade]="2" [recurso]="html" />
    }
  `,
  styles: `
    img {
      align-self: center;
    }
  `,
  host: { class: 'ui-stack' },
})
export class TextoDeAjudaComponent {
  readonly ler = input.required<() => Promise<string | undefined>>();

  protected readonly html = resource({
    params: this.ler,
    loader: async ({ params: ler }) => {
      const html = await ler();
      // A question alone would help nobody.
      if (!html) throw new Error('Sem texto de ajuda');
      return html;
    },
  });
}
