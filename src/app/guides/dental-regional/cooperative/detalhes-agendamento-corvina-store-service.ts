import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { Dia } from '#core/text/dia';
import type {
  CodigoCorvina,
  EnderecoPrestadorCorvina,
  PrestadorCorvina,
} from './guia-corvina-models';

export interface EscolhaDeAgendamento {
  endereco?: EnderecoPrestadorCorvina;
  especialidadeId: CodigoCorvina;
  agendaId: number;
  tipoAtendimentoId: number;
  preNatal: boolean;
  data: Dia;
  /** "HH:mm" */
  horario: string;
}

export interface DetalhesAgendamentoCorvina {
  prestador?: PrestadorCorvina;
  escolha?: EscolhaDeAgendamento;
}

/** One booking, on its way from the provider's page to its confirmation. */
@Service()
export class DetalhesAgendamentoCorvinaStoreService extends Store<{
  detalhes: DetalhesAgendamentoCorvina;
}> {
  constructor() {
    super({ detalhes: {} });
  }

  setDetalhes(parte: DetalhesAgendamentoCorvina): void {
    this.setState({ detalhes: { ...this.getSnapshot().detalhes, ...parte } });
  }

  clearDetalhes(): void {
    this.setState({ detalhes: {} });
  }
}
