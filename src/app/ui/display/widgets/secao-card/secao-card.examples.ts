/*
 * Shows the card with its default inputs, where the title makes `comTexto` true, and then with
 * `textoImagem` off, where `comTexto` is false in spite of the title.
 */
import { Component } from '@angular/core';

import { SecaoCardComponent } from './secao-card-component';

@Component({
  selector: 'secao-card-examples',
  imports: [SecaoCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <app-secao-card
      [model]="{ titulo: 'Visita ao laboratório', descricao: 'Conheça o espaço de aulas práticas' }"
    />
    <app-secao-card
      textoDetalhe
      [textoImagem]="false"
      [overlay]="false"
      [model]="{
        categoria: 'Saúde',
        titulo: 'Vacinação em dia',
        tipo: 1,
        imagem: 'assets/img/lines/vida.svg',
      }"
    />
  `,
})
export default class SecaoCardExamples {}
