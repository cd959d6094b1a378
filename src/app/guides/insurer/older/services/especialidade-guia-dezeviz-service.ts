import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Especialidade, TipoAtendimentoGuiaDezeviz } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** Family medicine has no list: it is a care type of its own. */
@Service()
export class EspecialidadeGuiaDezevizService {
  private readonly api = inject(GuiaDezevizApi);

  getAll(tipo: Exclude<TipoAtendimentoGuiaDezeviz, 'MedicoFamilia'>): Observable<Especialidade[]> {
    const segmentos = {
      Medico: 'medicos',
      Exame: 'exames',
      Hospital: 'hospitais',
      Terapia: 'terapias',
    };
    return this.api.pedir('GET', ['especialidades', segmentos[tipo]]);
  }
}
