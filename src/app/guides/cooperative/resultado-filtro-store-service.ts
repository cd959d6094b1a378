import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import { type FiltroResultado, novoFiltro } from './filtro-resultado';

/** The search that the results show: every new record makes them load again. */
@Service()
export class ResultadoFiltroStoreService extends Store<{ resultado: FiltroResultado }> {
  constructor() {
    super({ resultado: novoFiltro() });
  }

  setFiltroState(chave: 'resultado', filtro: FiltroResultado): void {
    this.setState({ [chave]: filtro });
  }

  /** Repeats the last search with some criteria changed. */
  refinar(criterios: Partial<FiltroResultado>): void {
    this.setFiltroState('resultado', { ...this.getSnapshot().resultado, ...criterios });
  }
}
