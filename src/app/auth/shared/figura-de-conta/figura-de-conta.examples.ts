/*
 * Shows each drawing that `nome` allows, one below the other; a name added to that union needs a
 * line here too.
 */
import { Component } from '@angular/core';

import { FiguraDeContaComponent } from './figura-de-conta-component';

@Component({
  selector: 'figura-de-conta-examples',
  imports: [FiguraDeContaComponent],
  host: { class: 'ui-stack' },
  template: `
    <figura-de-conta nome="identidade" />
    <figura-de-conta nome="senha" />
    <figura-de-conta nome="codigo" />
    <figura-de-conta nome="pronto" />
    <figura-de-conta nome="falha" />
  `,
})
export default class FiguraDeContaExamples {}
