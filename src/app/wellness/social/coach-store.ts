import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { ObjetivoVM } from './objetivo-vm';

export interface ObjetivoCooldown {
  chave: string;
  tempoExpiracaoEmMinutos: number;
  dataCriacao: Date;
}

export interface CoachState {
  objetivosEmCooldown: ObjetivoCooldown[];
  /** The goal that changed last. */
  objetivoDetalhe?: ObjetivoVM;
}

@Service()
export class CoachStore extends Store<CoachState> {
  constructor() {
    super({ objetivosEmCooldown: [] });
  }

  /**
   * The catalogue learns of a change only after some minutes. Until then, the goal's state in the catalogue is
   * ignored.
   */
  adicionarObjetivoCooldown(chave: string): void {
    const novo = { chave, tempoExpiracaoEmMinutos: 10, dataCriacao: new Date() };
    this.setState({ objetivosEmCooldown: [...this.getSnapshot().objetivosEmCooldown, novo] });
  }

  checarExpiracaoCooldownObjetivos(): void {
    const objetivosEmCooldown = this.getSnapshot().objetivosEmCooldown.filter(
      ({ dataCriacao, tempoExpiracaoEmMinutos }) =>
        dataCriacao.getTime() + tempoExpiracaoEmMinutos * 60_000 >= Date.now(),
    );
    this.setState({ objetivosEmCooldown });
  }

  emCooldown(chave: string): boolean {
    this.checarExpiracaoCooldownObjetivos();
    return this.getSnapshot().objetivosEmCooldown.some((objetivo) => objetivo.chave === chave);
  }
}
