import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import type { Evento } from '#core/models/evento';

/** The events of the cooperated doctors. */
@Service()
export class EventoService {
  private readonly api = inject(ApiService);

  /** The events that begin between two moments; all of them when either moment is missing. */
  get(
    dataHoraInicial?: string,
    dataHoraFinal?: string,
    emSilencio = false,
  ): Observable<ApiResponse<Evento[]>> {
    const periodo =
      dataHoraInicial && dataHoraFinal
        ? `?dataHoraInicial=${dataHoraInicial}&dataHoraFinal=${dataHoraFinal}`
        : '';
    const api = emSilencio ? this.api.emSilencio : this.api;
    return api.ler(`Cms/Evento/eventos${periodo}`);
  }
}
