import { Service } from '@angular/core';

import type { Beneficiario } from '#core/models/beneficiario';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { Store } from '#core/state/store';

export interface OpcaoDeSituacao {
  label: string;
  model: SituacaoAutorizacao;
  selecionado?: boolean;
}

export interface FiltroAutorizacoes {
  /** An ISO date. Only its year counts. */
  periodo?: string | null;
  /** "DD/MM/YYYY". Set when the member has chosen a range of days instead. */
  dataInicio?: string | null;
  dataFim?: string | null;
  beneficiarios?: Beneficiario[] | null;
  situacoes?: OpcaoDeSituacao[];
  textoPesquisa?: string;
}

/** The filters of the lists of authorisations, each under the key of its product. */
@Service()
export class AutorizacoesFiltroStoreService extends Store<
  Record<string, FiltroAutorizacoes | undefined>
> {
  constructor() {
    super({ saude: {}, odonto: {}, saudeSingular: {} });
  }

  setFiltroState(produto: string, filtro: FiltroAutorizacoes): void {
    this.setState({ [produto]: filtro });
  }

  clearFiltroState(produto: string): void {
    this.setFiltroState(produto, {});
  }
}
