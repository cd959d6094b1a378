/*
 * Lays out the button's variants: icon before or after the text, small size, outline and clear
 * fills, and two ways to look unavailable. `disabled` is one; `classDisabled` changes the look but
 * still lets taps through. Nothing listens to `retorno` here.
 */
import { Component } from '@angular/core';

import { DezevizButtonComponent } from './dezeviz-button-component';

@Component({
  selector: 'dezeviz-button-examples',
  imports: [DezevizButtonComponent],
  host: { class: 'ui-stack' },
  template: `
    <dezeviz-button title="Continuar" />
    <dezeviz-button title="Tirar uma foto" icon="fal fa-camera" />
    <dezeviz-button title="Próximo" icon="fal fa-arrow-right" iconPosition="end" size="small" />
    <dezeviz-button title="Voltar e revisar" fill="outline" />
    <dezeviz-button title="Agora não" fill="clear" />
    <dezeviz-button title="Continuar, indisponível" disabled />
    <dezeviz-button title="Voltar, indisponível" fill="outline" disabled />
    <dezeviz-button title="Continuar, falta um campo" classDisabled />
  `,
})
export default class DezevizButtonExamples {}
