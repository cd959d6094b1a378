/*
 * Reads the questions asked before a consultation, through the cache, and sends the answers inside
 * the whole request.
 */
import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso } from '#core/http/desfecho';
import type { Pergunta } from '../models/pergunta';
import type { SolicitacaoTeleconsulta } from '../models/solicitacao-teleconsulta';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class QuestionarioService extends ClienteAgendamento {
  obterPerguntas(): Resposta<Pergunta[]> {
    return this.getGuardado('questionario');
  }

  /** Shows no error window: the page says what became of the answers. */
  enviarQuestionario(solicitacao: SolicitacaoTeleconsulta): Resposta<{ posicaoFila?: number }> {
    // The place in the queue is what `aceitarComAviso` gets as proof of acceptance, since an
    // answer with a notice may also be a refusal.
    return this.post<{ posicaoFila?: number }>('criar-atendimento-sistema-externo', solicitacao, {
      headers: semAvisos(false),
    }).pipe(aceitarComAviso(({ posicaoFila }) => posicaoFila));
  }
}
