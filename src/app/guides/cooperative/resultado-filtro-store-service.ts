import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import { type FiltroResultado, criteriosDeFavoritos, novoFiltro } from './filtro-resultado';

interface Estado {
  /** The search that the results page shows. Every new record here makes that page load again. */
  resultado: FiltroResultado;
  /** The search as it began, before the filters. */
  pesquisa: FiltroResultado;
}

@Service()
export class ResultadoFiltroStoreService extends Store<Estado> {
  constructor() {
    const nenhuma = novoFiltro();
    super({ resultado: nenhuma, pesquisa: nenhuma });
  }

  /** Whether anything was searched for since the app started. */
  pesquisou(): boolean {
    const { resultado, pesquisa } = this.getSnapshot();
    return !!pesquisa.endereco || resultado !== pesquisa;
  }

  /** Begins a search. */
  setFiltroState(chave: 'resultado', filtro: FiltroResultado): void {
    this.setState({ [chave]: filtro, pesquisa: filtro });
  }

  /** Repeats the last search with some criteria changed. */
  refinar(criterios: Partial<FiltroResultado>): void {
    this.setState({ resultado: { ...this.getSnapshot().resultado, ...criterios } });
  }

  /** Removes the filters, but keeps the name and the specialty that the member searched for. */
  limparFiltros(): void {
    const { nomeProfissional, especialidade, nomeEspecialidade } = this.getSnapshot().pesquisa;
    this.refinar({
      nomeProfissional,
      especialidade,
      nomeEspecialidade,
      qualificacao: null,
      areasMedicas: null,
      ...criteriosDeFavoritos(null, []),
    });
  }
}
