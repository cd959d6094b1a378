import { Service, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AuthService } from '#core/session/auth-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import type { PrestadorGuiaOdonto } from './guia-odonto-models';

/** The member's favourite dentists, kept on this phone. */
@Service()
export class FavoritosOdontoService {
  private readonly usuario = toSignal(inject(AuthService).currentUser);
  private readonly chave = computed(
    () => `prestadoresFavoritadosGuiaOdonto_${this.usuario()?.usuario.cpf}`,
  );
  private readonly lista = linkedSignal(() => this.ler());

  readonly favoritos = this.lista.asReadonly();

  constructor() {
    // Read the list again when the session ends: until it is read, a `linkedSignal` keeps its last value, here
    // the old member's favourites.
    aoEncerrarSessao(() => void this.lista());
  }

  ehFavorito({ cpfCnpj }: PrestadorGuiaOdonto): boolean {
    return this.lista().some((favorito) => favorito.cpfCnpj === cpfCnpj);
  }

  /**
   * Turns the heart that the member sees here. The other favourites are read again, since another browser tab
   * may have changed them.
   */
  alternar(prestador: PrestadorGuiaOdonto): void {
    const outros = this.ler().filter(({ cpfCnpj }) => cpfCnpj !== prestador.cpfCnpj);
    const favorito = { ...prestador, favoritado: true };
    this.lista.set(this.ehFavorito(prestador) ? outros : [...outros, favorito]);
    gravarLocal(this.chave(), this.lista());
  }

  private ler(): PrestadorGuiaOdonto[] {
    return lerListaLocal<PrestadorGuiaOdonto>(this.chave()) ?? [];
  }
}
