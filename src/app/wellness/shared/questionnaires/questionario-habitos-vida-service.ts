/*
 * Loads and saves the lifestyle questionnaire through the wellness API, and reads separately when
 * it was last answered. The service keeps no answers itself, so each call hands its request
 * straight to `BemEstarApiService`.
 */
import { Service, inject } from '@angular/core';

import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import type { Escrita, Leitura } from '../gateway/recursos-bem-estar';
import type { PerguntaQuestionario, Respostas } from './pergunta-questionario';

/** The questions on how the member lives. */
@Service()
export class QuestionarioHabitosVidaService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  /**
   * The result may be null, so callers must handle a missing questionnaire.
   */
  obterQuestionarioHabitosVidaSalvo(): Leitura<PerguntaQuestionario[] | null> {
    return this.bemEstarApi.getRecurso('zad-iziro/estilo-vida-questionario', '');
  }

  /** Answers with a message for the member. */
  salvarQuestionarioHabitosVida(respostas: Respostas): Escrita<string | null> {
    // Saving uses a different path from loading; the two are not interchangeable.
    return this.bemEstarApi.postRecurso(respostas, 'zad-iziro/estilo-vida', '');
  }

  /** "05/03/2026 14:30:00" */
  obterDataUltimaResposta(): Leitura<string | null> {
    const path = 'zad-iziro/estilo-vida-questionario/data-ultima-resposta';
    return this.bemEstarApi.getRecurso(path, '');
  }
}
