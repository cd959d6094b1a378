import { signal } from '@angular/core';

import type { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import type { Codigo } from '#core/text/mesmo-codigo';
import type {
  AtendimentoTipoTeleconsulta,
  EspecialidadeTeleconsulta,
  LocalMedicoReferencia,
  MedicoTeleconsulta,
  ServicoTeleconsulta,
  UnidadeTeleconsulta,
} from './models/escolhas';
import type {
  ReagendamentoTeleconsulta,
  SolicitacaoTeleconsulta,
} from './models/solicitacao-teleconsulta';

/** What the member has chosen so far. */
export interface Pedido {
  /** "agendada" or "imediata". */
  tipoAgendamento?: string;
  especialidade?: EspecialidadeTeleconsulta;
  servico?: ServicoTeleconsulta;
  atendimentoTipo?: AtendimentoTipoTeleconsulta;
  unidade?: UnidadeTeleconsulta;
  /** The places that there were to choose from. */
  unidades?: UnidadeTeleconsulta[];
  medico?: MedicoTeleconsulta;
  locaisMedicoReferencia?: LocalMedicoReferencia[];
  consulta?: SolicitacaoTeleconsulta;
  /** An existing booking is being moved. */
  reagendar?: boolean;
  reagendamento?: ReagendamentoTeleconsulta;
}

/**
 * One errand, from its first page to its last: a new consultation, one that is moved, or the questions
 * before one. A message may lead the member into another meanwhile: neither sees the other's choices.
 */
export class SolicitacaoEmAndamento {
  readonly para: PessoaDoPedido;
  readonly pedido = signal<Pedido>({});
  /** The consent term that the member has accepted for it. */
  termo?: { termoId: Codigo };
  /** It has been accepted: none of the choices can be lost any more. */
  marcada = false;

  /** Whether the patient's plan is a personal one, as far as anybody knows. */
  readonly planoPersonal?: boolean;

  constructor(para: PessoaDoPedido, pedido: Pedido = {}, planoPersonal?: boolean) {
    this.para = para;
    this.pedido.set(pedido);
    this.planoPersonal = planoPersonal;
  }

  anotar(parte: Pedido): void {
    this.pedido.update((pedido) => ({ ...pedido, ...parte }));
  }
}
