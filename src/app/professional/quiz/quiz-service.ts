import { type ResourceRef, Service, type Signal, inject } from '@angular/core';
import { type Observable, map, of, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { type Quiz, type RespostasUsuarioQuiz, tratarLabelRespostas, veioInteiro } from './quiz';

@Service()
export class QuizService {
  private readonly api = inject(ApiService);

  private quizes: Quiz[] = [];

  constructor() {
    aoEncerrarSessao(() => (this.quizes = []));
  }

  obterLista(): Observable<Quiz[]> {
    return this.api
      .ler<Quiz[]>('Cms/quiz/lista')
      .pipe(map((resposta) => (this.quizes = exigirLista(resposta).map(tratarLabelRespostas))));
  }

  /** Takes the quiz from the last list, if it is complete there. Null if there is no such quiz. */
  obterQuiz(idQuiz: string): Observable<Quiz | null> {
    const procurar = (quizes: Quiz[]) => quizes.find((quiz) => quiz.idQuiz === idQuiz) ?? null;
    const guardado = procurar(this.quizes);
    if (guardado && veioInteiro(guardado)) return of(guardado);
    return this.obterLista().pipe(
      map(procurar),
      tap((quiz) => {
        if (quiz && !veioInteiro(quiz)) throw new Error('O quiz veio sem perguntas ou respostas');
      }),
    );
  }

  responder(respostasUsuario: RespostasUsuarioQuiz): Observable<ApiResponse> {
    return this.api
      .enviar('Cms/quiz/respostas', respostasUsuario, { headers: semAvisos(false) })
      .pipe(
        exigirEscritaAceita(),
        tap(() => {
          this.quizes = this.quizes.map((quiz) =>
            quiz.idQuiz === respostasUsuario.idQuiz
              ? {
                  ...quiz,
                  respostasUsuario,
                  iniciado: true,
                  respondido: respostasUsuario.idsRespostas.length >= quiz.perguntas.length,
                }
              : quiz,
          );
        }),
        // The back end has accepted the answers. The rest of its response doesn't matter.
        map(() => ({ data: true })),
      );
  }
}

/** The quiz that the page's URL names. */
export function quizDaPagina(identificador: Signal<string>): ResourceRef<Quiz | null | undefined> {
  const quizService = inject(QuizService);
  return recurso({
    params: identificador,
    stream: ({ params }) => quizService.obterQuiz(params),
  });
}
