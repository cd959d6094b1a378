import { Component, computed, inject, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CATEGORIAS_BEM_ESTAR } from '../../shared/catalogo';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { QuestionarioHabitosVidaService } from '../../shared/questionnaires/questionario-habitos-vida-service';
import { ConviteQuestionarioComponent } from '../shared/convite-questionario-component';
import { PilarComponent } from '../shared/pilar-component';
import { pontuacaoDeHoje } from '../shared/pontuacao-de-hoje';

const TEMAS = [
  ['atividades', 'atividade'],
  ['sono', 'sono'],
  ['nutricao', 'nutricao'],
  ['stress', 'stress'],
] as const;

/** Today's lifestyle score and its four parts. */
@Component({
  selector: 'app-habitos-vida',
  imports: [
    ConviteQuestionarioComponent,
    GenericHeaderComponent,
    IonContent,
    PilarComponent,
    RouterLink,
  ],
  templateUrl: './habitos-vida-page.html',
  host: { line: 'bemestar', categoria: 'estiloVida' },
  styles: `
    .ui-bar {
      margin-top: var(--space-1);
    }
  `,
})
export class HabitosVidaPage {
  private readonly questionarioService = inject(QuestionarioHabitosVidaService);

  private readonly pilar = viewChild.required(PilarComponent);
  protected readonly actions = [{ icon: 'fal fa-redo', fn: () => this.pilar().onRefresh() }];
  protected readonly valorDe = valorDe;
  protected readonly pontuacao = pontuacaoDeHoje();
  protected readonly resposta = recurso({
    stream: () => exigirLeitura(this.questionarioService.obterDataUltimaResposta()),
  });
  protected readonly categorias = computed(() =>
    TEMAS.map(([chave, campo]) => ({
      ...CATEGORIAS_BEM_ESTAR[chave],
      pontos: this.pontuacao.hasValue()
        ? (this.pontuacao.value().subPontuacao?.[campo] ?? 0)
        : undefined,
    })),
  );

  constructor() {
    inject(EventLoggerService).logPageView('habitos-vida');
    aoVoltar(() => this.resposta.reload());
  }
}
