import { Service } from '@angular/core';

import { type CatalogoAcessoRapido, numerar } from './acesso-rapido';
import { type AcessosEscolhidos, AcessosEscolhidosStore } from './acessos-escolhidos-store';

/** The shortcuts of the main home. */
@Service()
export class AcessoRapidoHomeStore extends AcessosEscolhidosStore {
  constructor() {
    super('HOME_ACESSO_RAPIDO_STORE_KEY');
  }

  protected primeiraEscolha({
    vestra,
    bemestar,
    faculdadevestra,
  }: CatalogoAcessoRapido): AcessosEscolhidos {
    const todos = [vestra, bemestar, faculdadevestra].flatMap((lista) => lista ?? []);
    return {
      selecionados: numerar(todos.filter(({ selecionado }) => selecionado)),
      totalAcessosDisponiveis: (vestra?.length ?? 0) + (bemestar?.length ?? 0),
    };
  }
}
