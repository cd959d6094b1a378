import { Service, inject } from '@angular/core';

import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import type { Escrita, Leitura } from '../gateway/recursos-bem-estar';
import type { PerguntaQuestionario, Respostas } from './pergunta-questionario';

export interface QuestionarioSentimentos {
  listaQuestionario: PerguntaQuestionario[];
  /** When the member last answered: "05/03/2026 14:30:00". */
  data?: string | null;
}

const CAMINHO = 'zad-iziro/questionario-sentimentos';

/** The questions on how the member feels. */
@Service()
export class MenteService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  getQuestionario(): Leitura<QuestionarioSentimentos | null> {
    return this.bemEstarApi.getRecurso(CAMINHO, '#feelings');
  }

  /** Each answer is a number from 0 to 1. */
  postQuestionario(respostas: Respostas): Escrita {
    return this.bemEstarApi.postRecurso(respostas, CAMINHO, '#feelings');
  }
}
