/*
 * Contrasts a card that leaves its colours to the theme with one that brings its own. In the
 * second, the title's colour is adjusted to the background, and the text has 91 characters, so the
 * limit of 85 cuts it.
 */
import { Component } from '@angular/core';

import { DezevizInfoCardComponent } from './dezeviz-info-card-component';

@Component({
  selector: 'dezeviz-info-card-examples',
  imports: [DezevizInfoCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <dezeviz-info-card
      [model]="{
        icon: 'fal fa-user-md',
        title: 'Precisa de médico agora?',
        text: 'Atendimento por vídeo, 24 horas por dia, sem sair de casa.',
        button: 'Iniciar atendimento',
        isButtonExpanded: true,
      }"
    />
    <dezeviz-info-card
      [model]="{
        title: 'Programa de Ortopedia',
        titleColor: '#7a3300',
        text: 'Um texto tão comprido que não cabe inteiro neste cartão e por isso termina com três pontos.',
        backgroundColor: '#ffead9',
        button: 'Quero conhecer',
        buttonExit: false,
      }"
    />
  `,
})
export default class DezevizInfoCardExamples {}
