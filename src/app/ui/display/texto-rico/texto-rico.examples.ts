/*
 * Feeds `app-texto-rico` a fixed text with a heading, a list and two links. The https link and the
 * `tel:` link take different branches of `abrirLink`.
 */
import { Component } from '@angular/core';

import { TextoRicoComponent } from './texto-rico-component';

@Component({
  selector: 'texto-rico-examples',
  imports: [TextoRicoComponent],
  template: `<app-texto-rico [html]="html" />`,
})
export default class TextoRicoExamples {
  protected readonly html =
    '<h3>Antes da consulta</h3><p>Leve um <strong>documento</strong> e a lista dos seus remédios:</p>' +
    '<ul><li>nome</li><li>dose</li></ul><p>Dúvidas? <a href="https://example.com">Veja a página</a> ou ligue para <a href="tel:08005550142">0800 555 0142</a>.</p>';
}
