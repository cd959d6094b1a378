import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, filter, switchMap } from 'rxjs';

import { environment } from '../../../core/config/environment';
import type { ApiResponse } from '../../../core/http/api-response';
import { semAvisos } from '../../../core/http/cabecalhos';
import { AreasAppStoreService } from '../../../core/state/areas-app-store-service';
import type { CatalogoAcessoRapido } from './acesso-rapido';

/** The shortcuts that the member may choose. */
@Service()
export class AcessoRapidoHomeService {
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly http = inject(HttpClient);

  /** Asks once the member's products are known, and again when they change. It doesn't end by itself. */
  get({ idTenant }: { idTenant?: number } = {}): Observable<
    ApiResponse<CatalogoAcessoRapido | null>
  > {
    return this.areasAppStore.select('areas').pipe(
      filter((areas) => !!areas),
      switchMap((areas) =>
        this.http.get<ApiResponse<CatalogoAcessoRapido | null>>(
          `${environment.apiUrl}Comum/acesso-rapido`,
          {
            headers: semAvisos(true, false),
            params: { idsRamosDezeviz: areas.join(), ...(idTenant && { idTenant }) },
          },
        ),
      ),
    );
  }
}
