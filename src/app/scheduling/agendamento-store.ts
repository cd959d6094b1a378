import { Service } from '@angular/core';

import { Store } from '#core/state/store';

export interface DadosBuscaAgendamento {
  isEquipeSaude: boolean;
  carteira?: string;
  codigoEspecialidade?: number;
  formaAtendimento?: number;
  retornarIndisponiveis?: 0 | 1;
}

export interface AgendamentoState {
  agendamento: DadosBuscaAgendamento;
}

/** What was searched for, until the booking is sent. What the guide hands over is in `DadosAgendamentoStore`. */
@Service()
export class AgendamentoStore extends Store<AgendamentoState> {
  constructor() {
    super({ agendamento: { isEquipeSaude: false } });
  }

  setAgendamentoState(chave: keyof AgendamentoState, valor: DadosBuscaAgendamento): void {
    this.setState({ [chave]: valor });
  }

  clearAgendamentoState(chave: keyof AgendamentoState): void {
    this.setAgendamentoState(chave, { isEquipeSaude: false });
  }
}
