import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import type { Evento } from '../models/evento';

/** The events of the cooperated doctors. */
@Service()
export class EventoService {
  private readonly http = inject(HttpClient);

  /** Those that begin between two moments; without both of them, all. */
  get(dataHoraInicial?: string, dataHoraFinal?: string): Observable<ApiResponse<Evento[]>> {
    const periodo =
      dataHoraInicial && dataHoraFinal
        ? `?dataHoraInicial=${dataHoraInicial}&dataHoraFinal=${dataHoraFinal}`
        : '';
    return this.http.get<ApiResponse<Evento[]>>(
      `${environment.apiUrl}Cms/Evento/eventos${periodo}`,
    );
  }
}
