/*
 * Picks the default shortcuts of the main home. The base class reads the stored choice and, where
 * the phone holds none, passes the loaded catalogue to `primeiraEscolha` and stores what it
 * returns.
 */
import { Service, inject } from '@angular/core';

import { AuthService } from '#core/session/auth-service';
import { type CatalogoAcessoRapido, numerar } from './acesso-rapido';
import { type AcessosEscolhidos, AcessosEscolhidosStore } from './acessos-escolhidos-store';

/** The shortcuts of the main home. */
@Service()
export class AcessoRapidoHomeStore extends AcessosEscolhidosStore {
  private readonly authService = inject(AuthService);

  constructor() {
    super('HOME_ACESSO_RAPIDO_STORE_KEY');
  }

  protected primeiraEscolha({
    vestra,
    bemestar,
    faculdadevestra,
  }: CatalogoAcessoRapido): AcessosEscolhidos {
    // The wellness area is for members from 17.
    const menor17 = this.authService.currentUserValue?.usuario.isUsuarioMenor17;
    // Missing lists count as empty. The order here becomes that of the row: `numerar` runs after
    // the filter, so if only the second and fourth are preselected they get 0 and 1.
    const todos = [vestra, menor17 ? [] : bemestar, faculdadevestra].flatMap(
      (lista) => lista ?? [],
    );
    return {
      selecionados: numerar(todos.filter(({ selecionado }) => selecionado)),
      totalAcessosDisponiveis: (vestra?.length ?? 0) + (bemestar?.length ?? 0),
    };
  }
}
