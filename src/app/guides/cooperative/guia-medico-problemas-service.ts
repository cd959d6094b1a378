import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { exigirEscritaAceita } from '#core/http/desfecho';
import type { ItemProblema, RequisicaoProblema } from './guia-medico-models';

/** What can be wrong with a provider's data, and the member's report of it. */
@Service()
export class GuiaMedicoProblemasService {
  private readonly api = inject(ApiService);
  private readonly url = 'guiamedico/problemas';

  obterProblemas(nome = ''): Resposta<ItemProblema[]> {
    return this.api.emSilencio.ler(this.url, { params: { nome } });
  }

  reportarProblema(problema: RequisicaoProblema): Observable<ApiResponse> {
    return this.api.enviar<unknown>(this.url, problema).pipe(exigirEscritaAceita());
  }
}
