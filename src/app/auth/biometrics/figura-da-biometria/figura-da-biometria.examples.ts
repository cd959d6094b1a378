/*
 * Draws the face-check figure once for each of the five names that its `nome` input accepts,
 * stacked in one example page.
 */
import { Component } from '@angular/core';

import { FiguraDaBiometriaComponent } from './figura-da-biometria-component';

@Component({
  selector: 'figura-da-biometria-examples',
  imports: [FiguraDaBiometriaComponent],
  host: { class: 'ui-stack' },
  template: `
    <figura-da-biometria nome="convite" />
    <figura-da-biometria nome="termo" />
    <figura-da-biometria nome="instrucao" />
    <figura-da-biometria nome="sucesso" />
    <figura-da-biometria nome="erro" />
  `,
})
export default class FiguraDaBiometriaExamples {}
