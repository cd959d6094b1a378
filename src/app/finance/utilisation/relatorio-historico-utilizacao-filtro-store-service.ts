import { Service } from '@angular/core';

import { Store } from '../../core/state/store';
import type { FiltroBase } from './utilizacao';

export type ProdutoComFiltro = 'saude' | 'odonto' | 'saudeSingular';

/** How the member has narrowed the history of each product. */
@Service()
export class RelatorioHistoricoUtilizacaoFiltroStoreService extends Store<
  Record<ProdutoComFiltro, FiltroBase>
> {
  constructor() {
    super({ saude: {}, odonto: {}, saudeSingular: {} });
  }

  setFiltroState(produto: ProdutoComFiltro, filtro: FiltroBase): void {
    this.setState({ [produto]: filtro });
  }

  clearFiltroState(produto: ProdutoComFiltro): void {
    this.setFiltroState(produto, {});
  }
}
