/*
 * Shows a fixed picture and heading, and below them an HTML text from the configuration of a CMS
 * section. The three inputs select the area, the section and the key in its configuration, and a
 * change to one of them loads the text again. While there is no value, app-espera gets the
 * resource.
 */
import { Component, inject, input, resource } from '@angular/core';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import type { AreaInternaApp } from '#core/models/area-interna-app';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';

/** The text about the service in the CMS, if it has one. */
@Component({
  selector: 'app-texto-de-ajuda',
  imports: [EsperaComponent, TextoRicoComponent],
  template: `
    <img alt="" width="240" height="176" src="assets/img/produtos/teleconsulta/teleconsulta.svg" />
    <h2>O que é o agendamento de consultas?</h2>
    @if (!html.hasValue()) {
      <app-espera compacta [quantidade]="2" [recurso]="html" />
    } @else if (html.value()) {
      <app-texto-rico [html]="html.value()" />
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
  private readonly areaSecaoService = inject(AreaSecaoService);

  readonly area = input.required<AreaInternaApp>();
  readonly funcionalidade = input.required<number>();
  /** The setting of the CMS section that holds the HTML text. */
  readonly chave = input.required<string>();

  protected readonly html = resource({
    // The inputs are read here because a resource tracks the signals of params, not those read in
    // its loader.
    params: () => ({
      area: this.area(),
      funcionalidade: this.funcionalidade(),
      chave: this.chave(),
    }),
    loader: async ({ params: { area, funcionalidade, chave } }) => {
      const secoes = await this.areaSecaoService.obterSecoes(false, area);
      // The error puts the resource in its error state, so that a failed load differs from a
      // missing text.
      if (!secoes) throw new Error('As seções não foram carregadas');
      const chaves = configuracaoDaSecao<Record<string, string>>(secoes.data, funcionalidade);
      // An empty string still counts as a value, so the template shows neither app-espera nor a
      // text. Undefined would keep app-espera there.
      return chaves[chave] ?? '';
    },
  });
}
