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

/** The search from which a booking starts. For bookings that start in the guide see `DadosAgendamentoStore`. */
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
