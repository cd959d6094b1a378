/*
 * Shows the info card and the news card together, since they share a style sheet, each once with
 * content and once as a `skeleton`. Bare attributes such as `link` count as true through
 * `booleanAttribute`. The news description contains HTML, of which the card shows only the text.
 */
import { Component } from '@angular/core';

import { OrbelNewsCardComponent } from '#ui/display/widgets/orbel-news-card/orbel-news-card-component';
import { OrbelInfoCardComponent } from './orbel-info-card-component';

@Component({
  selector: 'orbel-info-card-examples',
  imports: [OrbelInfoCardComponent, OrbelNewsCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <orbel-info-card
      link
      exibeDescricao
      [info]="{
        categoria: 'Sorteio',
        titulo: 'Concorra a um curso de gestão em saúde',
        subTitulo: 'Inscrições até 20/12',
        descricao: 'Para médicos cooperados',
        imagem: 'assets/img/lines/vida.svg',
      }"
    />
    <orbel-info-card skeleton />
    <orbel-news-card
      [card]="{
        categoria: 'Bem-estar',
        titulo: 'Como dormir melhor no calor',
        descricao: '<p>Cinco <b>dicas</b> simples.</p>',
      }"
    />
    <orbel-news-card skeleton />
  `,
})
export default class OrbelInfoCardExamples {}
