import { Service, inject } from '@angular/core';

import { BemEstarApiService } from '../gateway/bem-estar-api-service';
import type { Escrita, Leitura } from '../gateway/recursos-bem-estar';
import type { PerguntaQuestionario, Respostas } from './pergunta-questionario';

const CAMINHO = 'zad-iziro/questionario-inicial';

/** The questions that give a member the first health score. */
@Service()
export class QuestionarioInicialService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  obterQuestionarioInicialSalvo(): Leitura<PerguntaQuestionario[] | null> {
    return this.bemEstarApi.getRecurso(CAMINHO, '');
  }

  /** Answers with a message for the member. */
  salvarQuestionarioInicial(respostas: Respostas): Escrita<string | null> {
    return this.bemEstarApi.postRecurso(respostas, CAMINHO, '');
  }
}
