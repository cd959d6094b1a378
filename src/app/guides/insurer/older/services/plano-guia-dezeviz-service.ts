import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { caminhosGuiaAntigo } from '#core/config/caminhos';
import type { Plano } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** All plans, for members who have none of their own. */
@Service()
export class PlanoGuiaDezevizService {
  private readonly api = inject(GuiaDezevizApi);

  getAll(): Observable<Plano[]> {
    return this.api.pedir('GET', [caminhosGuiaAntigo.planos]);
  }
}
