import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Id, Profissional } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** A member has one family doctor at most. */
@Service()
export class MedicoFamiliaService {
  private readonly api = inject(GuiaDezevizApi);

  get(clienteId: Id): Observable<Profissional | null> {
    return this.api.pedir('GET', ['medicofamilia', clienteId]);
  }

  salvar(clienteId: Id, profissionalId: Id): Observable<unknown> {
    return this.api.pedir('POST', ['medicofamilia', clienteId, profissionalId]);
  }

  /** Cancels the bookings with that doctor, too. */
  remover(clienteId: Id): Observable<unknown> {
    return this.api.pedir('DELETE', ['medicofamilia', clienteId]);
  }
}
