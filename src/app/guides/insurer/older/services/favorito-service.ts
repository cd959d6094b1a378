/*
 * Reads, adds and removes a member's favourites, with one request each to the older guide's back
 * end. The list itself lives in FavoritosCache, which calls these methods with the member's id
 * that ObterUsuarioGuiaService supplies.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Id, Profissional } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** The professionals that the member has marked as favourites. */
@Service()
export class FavoritoService {
  private readonly api = inject(GuiaDezevizApi);

  getAll(clienteId: Id): Observable<Profissional[]> {
    return this.api.pedir('GET', ['favoritos', clienteId]);
  }

  adicionar(clienteId: Id, profissionalId: Id): Observable<unknown> {
    return this.api.pedir('POST', ['favoritos', clienteId, profissionalId]);
  }

  remover(clienteId: Id, profissionalId: Id): Observable<unknown> {
    return this.api.pedir('DELETE', ['favoritos', clienteId, profissionalId]);
  }
}
