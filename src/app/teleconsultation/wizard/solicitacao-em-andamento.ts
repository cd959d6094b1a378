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
  /** The units from which the member could choose. */
  unidades?: UnidadeTeleconsulta[];
  medico?: MedicoTeleconsulta;
  locaisMedicoReferencia?: LocalMedicoReferencia[];
  consulta?: SolicitacaoTeleconsulta;
  /** An existing booking is being moved. */
  reagendar?: boolean;
  reagendamento?: ReagendamentoTeleconsulta;
}

/**
 * One request, from its first page to its last: for a new consultation, to move a booking, or for the questions
 * before a consultation. Each request has its own object: a message may lead the member into a second request
 * while the first is still open.
 */
export class SolicitacaoEmAndamento {
  readonly para: PessoaDoPedido;
  readonly pedido = signal<Pedido>({});
  /** The consent term that the member has accepted for this request. */
  termo?: { termoId: Codigo };
  /** True if the request was accepted. From then on no choices can be lost by leaving. */
  marcada = false;

  /** Whether the patient has a personal plan. Undefined if that isn't known. */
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
