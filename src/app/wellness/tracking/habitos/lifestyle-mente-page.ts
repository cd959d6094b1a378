import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { MenteService } from '../../shared/questionnaires/mente-service';
import { ConviteQuestionarioComponent } from '../shared/convite-questionario-component';
import { PilarComponent } from '../shared/pilar-component';
import { pontuacaoDeHoje } from '../shared/pontuacao-de-hoje';
import { DicaDoCoachComponent } from './dica-do-coach-component';

@Component({
  selector: 'app-lifestyle-mente',
  imports: [
    ConviteQuestionarioComponent,
    DicaDoCoachComponent,
    GenericHeaderComponent,
    IonContent,
    PilarComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Mente"
      hasBack
      defaultHref="/zad-iziro/home"
      [actions]="actions"
    />
    <ion-content>
      <zad-iziro-pilar pilar="sentimentos" [pontuacao]="pontuacao" />
      <habito-card tema="Mente" />
      <zad-iziro-convite-questionario
        titulo="Questões de qualidade de vida"
        imagem="assets/img/zad-iziro/mente/foto.jpg"
        rota="/zad-iziro/mente-questionario-home"
        [respondido]="valorDe(questionario)?.data"
      />
    </ion-content>
  `,
  host: { line: 'bemestar', categoria: 'mente' },
})
export class LifestyleMentePage {
  private readonly menteService = inject(MenteService);

  private readonly pilar = viewChild.required(PilarComponent);
  protected readonly actions = [{ icon: 'fal fa-redo', fn: () => this.pilar().onRefresh() }];
  protected readonly valorDe = valorDe;
  protected readonly pontuacao = pontuacaoDeHoje();
  protected readonly questionario = recurso({
    stream: () => exigirLeitura(this.menteService.getQuestionario()),
  });

  constructor() {
    aoVoltar(() => this.questionario.reload());
  }
}
