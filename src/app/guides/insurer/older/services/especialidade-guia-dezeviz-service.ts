import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Especialidade, TipoAtendimentoGuiaDezeviz } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** The specialties of a type of care. Family medicine has no such list. */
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
