import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { valorDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { calcularNumeroAcertos, faixaDeAcertos, quantas } from './quiz';
import { quizDaPagina } from './quiz-service';

@Component({
  selector: 'app-quiz-resultado',
  imports: [
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    VazioComponent,
  ],
  templateUrl: './quiz-resultado-page.html',
  styles: `
    .faixa {
      align-items: center;
      padding-block: var(--space-10);
      text-align: center;
    }
    .faixa i {
      font-size: 4rem;
    }
    .--cem {
      background: var(--success-soft);
      color: var(--success-text);
    }
    .--zero,
    .--vinte-e-cinco {
      background: var(--warning-soft);
      color: var(--warning-text);
    }
  `,
})
export class QuizResultadoPage {
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly identificador = input.required<string>();

  protected readonly quiz = quizDaPagina(this.identificador);
  protected readonly quantas = quantas;
  protected readonly exibirRespostas = signal(false);
  protected readonly resultado = computed(() => {
    const quiz = valorDe(this.quiz);
    if (!quiz) return null;
    const [total, acertos] = [quiz.perguntas.length, calcularNumeroAcertos(quiz)];
    return { quiz, total, acertos, ...faixaDeAcertos(total, acertos) };
  });
}
