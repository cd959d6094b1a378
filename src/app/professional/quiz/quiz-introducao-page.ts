import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CapaComponent } from '../shared/capa-component';
import type { Quiz } from './quiz';
import { quizDaPagina } from './quiz-service';

@Component({
  selector: 'professional-quiz-introducao',
  imports: [
    CapaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './quiz-introducao-page.html',
})
export class QuizIntroducaoPage {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly identificador = input.required<string>();

  protected readonly valorDe = valorDe;
  protected readonly quiz = quizDaPagina(this.identificador);

  constructor() {
    aoVoltar(() => this.quiz.reload());
  }

  protected abrir({ idQuiz, respondido }: Quiz): void {
    void this.navegacaoService.avancar([
      '/professional',
      respondido ? 'quiz-resultado' : 'quiz-perguntas',
      idQuiz,
    ]);
  }
}
