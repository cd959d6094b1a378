import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ehSeguradora, environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import type { PopupNovidade } from './popup-novidade';

/** What the back end has to tell members. */
@Service()
export class NewsService {
  private readonly http = inject(HttpClient);
  private readonly url = `${environment.apiUrl}Cms/novidades`;

  getPopupNovidade(): Observable<ApiResponse<PopupNovidade | null>> {
    const semAviso = String(ehSeguradora());
    return this.http.get<ApiResponse<PopupNovidade | null>>(`${this.url}/popup`, {
      headers: { hideloading: semAviso, hideError: semAviso },
    });
  }

  /** The member has seen it; the record says how often, and whether it may come again. */
  visualizacaoPopupNovidade(popup: PopupNovidade): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(`${this.url}/popup/visualizacao/${popup.idPopup}`, popup, {
      headers: semAvisos(true, false),
    });
  }
}
