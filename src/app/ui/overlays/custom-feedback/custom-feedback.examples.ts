/*
 * Shows one error notice and one loading notice below each other, with fixed texts and without a
 * page around them.
 */
import { Component } from '@angular/core';

import { CustomLoadingComponent } from '#ui/overlays/custom-loading/custom-loading-component';
import { CustomFeedbackComponent } from './custom-feedback-component';

/**
 * The `min-height` is given as the string '0', because `styleWrapper` takes a record of strings.
 * The feedback gets its support code as plain text, with `exibirErrorMessage` set next to it.
 */
@Component({
  selector: 'custom-feedback-examples',
  imports: [CustomFeedbackComponent, CustomLoadingComponent],
  host: { class: 'ui-stack' },
  template: `
    <custom-feedback
      icon="fa fa-grin-beam-sweat"
      title="Estamos com dificuldades de carregar suas informações no momento"
      description="Tente atualizar essa página ou volte mais tarde. Lamentamos o transtorno."
      errorMessage="Código de suporte: 2001"
      [exibirErrorMessage]="true"
      [actions]="[{ label: 'Tentar novamente', type: 'callback' }]"
    />
    <custom-loading
      icon="fal fa-clock"
      title="Estamos enviando os seus documentos"
      description="Isso pode levar alguns instantes."
      [styleWrapper]="{ 'min-height': '0' }"
    />
  `,
})
export default class CustomFeedbackExamples {}
