import { Service } from '@angular/core';

import type { Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso } from '#core/http/desfecho';
import type {
  AtendimentoTeleconsulta,
  BadgeSituacaoTeleconsulta,
  ChaveDoAtendimento,
} from '../models/atendimento-teleconsulta';
import {
  BASE_TELECONSULTA,
  type ReagendamentoTeleconsulta,
  type RespostaReagendamento,
  type RespostaSolicitacao,
  type SolicitacaoTeleconsulta,
} from '../models/solicitacao-teleconsulta';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class ConsultaService extends ClienteAgendamento {
  /**
   * Shows no error window, since the page tells the outcome. A refusal may repeat the data of the request: only
   * fields that the back end adds itself prove that it has accepted.
   */
  solicitarConsulta(solicitacao: SolicitacaoTeleconsulta): Resposta<RespostaSolicitacao> {
    return this.post<RespostaSolicitacao>('criar-atendimento', solicitacao, {
      headers: semAvisos(false),
    }).pipe(
      aceitarComAviso(
        (dados) =>
          dados.agendamentoId ||
          dados.direcionarAtendimentoExterno ||
          dados.reagendamentoAutomatico ||
          dados.mensagemAgendamentoAutomatico,
      ),
    );
  }

  /** Shows no error window: the page says what became of the request. */
  reagendarConsulta(reagendamento: ReagendamentoTeleconsulta): Resposta<RespostaReagendamento> {
    return this.post('reagendar', reagendamento, { headers: semAvisos(false) });
  }

  /** With `emSilencio` there is no loading sign and no error window. */
  obterConsulta(
    { agendamentoId, ...params }: ChaveDoAtendimento,
    emSilencio = false,
  ): Resposta<AtendimentoTeleconsulta> {
    return this.get(encodeURIComponent(agendamentoId), {
      params,
      headers: semAvisos(emSilencio, emSilencio),
    });
  }

  /** `emSilencio` works as in `obterConsulta`. */
  obterConsultas(carteiras: string[], emSilencio = false): Resposta<AtendimentoTeleconsulta[]> {
    return this.consultar('atendimentos', carteiras, {
      headers: semAvisos(emSilencio, emSilencio),
    });
  }

  cancelarConsulta(
    chave: ChaveDoAtendimento,
    atendimento: AtendimentoTeleconsulta,
  ): Resposta<{ atualizado?: boolean }> {
    return this.post(`${encodeURIComponent(chave.agendamentoId)}/cancelar`, {
      ...atendimento,
      ...chave,
    });
  }

  confirmarConsulta(
    chave: ChaveDoAtendimento,
    atendimento: AtendimentoTeleconsulta,
  ): Resposta<unknown> {
    const { agendamentoId, ...params } = chave;
    const corpo = { ...BASE_TELECONSULTA, ...atendimento, ...chave };
    return this.post(`${encodeURIComponent(agendamentoId)}/confirmar`, corpo, { params });
  }

  renovarConsulta(
    chave: ChaveDoAtendimento & Pick<AtendimentoTeleconsulta, 'numeroAtendimentoMv'>,
  ): Resposta<unknown> {
    return this.post(`${encodeURIComponent(chave.agendamentoId)}/renovar`, chave);
  }

  getSituacoesTeleconsulta(): Resposta<BadgeSituacaoTeleconsulta[]> {
    return this.getGuardado('badges-situacao', { headers: semAvisos() });
  }
}
