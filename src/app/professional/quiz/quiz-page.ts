import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type InfoDoCard,
  OrbelInfoCardComponent,
} from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import { type Quiz, calcularNumeroAcertos, veioInteiro } from './quiz';
import { QuizService } from './quiz-service';

@Component({
  selector: 'app-quiz',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    OrbelInfoCardComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      hasBack
      type="title"
      defaultHref="/orbel/professional"
      [title]="titulo() || 'Quiz do Cooperado'"
    />
    <ion-content>
      @if (quizes.hasValue()) {
        <div class="ui-section">
          @for (quiz of quizes.value(); track quiz.idQuiz) {
            <orbel-info-card
              exibeDescricao
              [info]="card(quiz)"
              (click)="navegacaoService.avancar(['/professional', 'quiz-introducao', quiz.idQuiz])"
            />
          } @empty {
            <app-vazio titulo="Nenhum quiz no momento" texto="Os próximos aparecerão aqui." />
          }
        </div>
      } @else {
        <app-espera [recurso]="quizes" />
      }
    </ion-content>
  `,
})
export class QuizPage {
  private readonly quizService = inject(QuizService);

  protected readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();

  protected readonly quizes = recurso({ stream: () => this.quizService.obterLista() });

  constructor() {
    aoVoltar(() => this.quizes.reload());
  }

  protected card(quiz: Quiz): InfoDoCard {
    const andamento = quiz.iniciado ? 'Em andamento' : 'Não iniciado';
    const acertos = veioInteiro(quiz)
      ? `: acertou ${calcularNumeroAcertos(quiz)} de ${quiz.perguntas.length}`
      : '';
    return {
      categoria: quiz.respondido ? `Respondido${acertos}` : andamento,
      titulo: quiz.tituloCard || quiz.titulo,
      descricao: quiz.apresentacaoCard || quiz.apresentacao,
      imagem: quiz.imagem,
    };
  }
}
