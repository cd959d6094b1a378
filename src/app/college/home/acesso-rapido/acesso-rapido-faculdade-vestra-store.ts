import { Service } from '@angular/core';

import type { CatalogoAcessoRapido } from '../../../shell/home/acesso-rapido/acesso-rapido';
import {
  type AcessosEscolhidos,
  AcessosEscolhidosStore,
} from '../../../shell/home/acesso-rapido/acessos-escolhidos-store';
import { ID_TENANT_FACULDADE } from '../../faculdade';

/** The shortcuts of the college's home. */
@Service()
export class AcessoRapidoFaculdadeVestraStore extends AcessosEscolhidosStore {
  constructor() {
    super('HOME_FACULDADE_VESTRA_ACESSO_RAPIDO_STORE_KEY', ID_TENANT_FACULDADE);
  }

  protected primeiraEscolha({
    faculdadevestra,
    bemestar,
  }: CatalogoAcessoRapido): AcessosEscolhidos {
    const todos = [...(faculdadevestra ?? []), ...(bemestar ?? [])];
    return {
      selecionados: todos.filter(({ selecionado }) => selecionado),
      totalAcessosDisponiveis: todos.length,
    };
  }
}
