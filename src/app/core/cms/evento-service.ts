import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import type { Evento } from '#core/models/evento';

/** The events of the cooperated doctors. */
@Service()
export class EventoService {
  private readonly api = inject(ApiService);

  /** Those that begin between two moments; without both of them, all. */
  get(dataHoraInicial?: string, dataHoraFinal?: string): Observable<ApiResponse<Evento[]>> {
    const periodo =
      dataHoraInicial && dataHoraFinal
        ? `?dataHoraInicial=${dataHoraInicial}&dataHoraFinal=${dataHoraFinal}`
        : '';
    return this.api.ler(`Cms/Evento/eventos${periodo}`);
  }
}
