import { Component, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { aoVoltar } from '#core/navigation/ao-voltar';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarGraficoSubpontuacaoSaudeComponent } from '../../shared/score/bem-estar-grafico-subpontuacao-saude-component';
import { DicaDoCoachComponent } from './dica-do-coach-component';

@Component({
  selector: 'app-lifestyle-estresse',
  imports: [
    BemEstarGraficoSubpontuacaoSaudeComponent,
    DicaDoCoachComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  template: `
    <generic-header type="actions" title="Estresse" hasBack defaultHref="/zad-iziro/habitos-vida" />
    <ion-content>
      <zad-iziro-grafico-subpontuacao-saude titulo="Últimos 7 dias" tipoPontuacao="stress" />
      <habito-card tema="Mente" />
    </ion-content>
  `,
  host: { line: 'bemestar', categoria: 'stress' },
})
export class LifestyleEstressePage {
  private readonly grafico = viewChild.required(BemEstarGraficoSubpontuacaoSaudeComponent);

  constructor() {
    aoVoltar(() => this.grafico().onRefresh());
  }
}
