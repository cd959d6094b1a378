/*
 * Asks for one page of professionals with a single GET. The nested search object is flattened into
 * query parameters: the ids of the member, the specialty and the plan, and the coordinate's own
 * fields next to them.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ParametrosBuscaGuia, Profissional } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** Searches for professionals, up to 60 km around the given point. */
@Service()
export class ProfissionalGuiaDezevizService {
  private readonly api = inject(GuiaDezevizApi);

  getAll(busca: ParametrosBuscaGuia): Observable<Profissional[]> {
    const params = {
      clienteId: busca.beneficiario.clienteId,
      especialidadeId: busca.especialidade.id,
      planoId: busca.plano.id,
      nome: busca.nome,
      ...busca.coordenada,
      pagina: busca.pagina,
    };
    return this.api.pedir('GET', ['profissionais'], { params });
  }
}
