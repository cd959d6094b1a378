import { Service, inject } from '@angular/core';
import { distinctUntilChanged, filter, map, switchMap } from 'rxjs';

import { ApiService, type Resposta } from '#core/http/api-service';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import type { CatalogoAcessoRapido } from './acesso-rapido';

/** The shortcuts that the member may choose. */
@Service()
export class AcessoRapidoHomeService {
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly api = inject(ApiService).emSilencio;

  /**
   * Sends the request when the member's products are known, and again when they change. The stream doesn't
   * complete by itself.
   */
  get({ idTenant }: { idTenant?: number } = {}): Resposta<CatalogoAcessoRapido> {
    return this.areasAppStore.select('areas').pipe(
      map((areas) => areas?.join()),
      filter((areas) => areas !== undefined),
      distinctUntilChanged(),
      switchMap((idsRamosDezeviz) =>
        this.api.ler<CatalogoAcessoRapido | null>('Comum/acesso-rapido', {
          params: { idsRamosDezeviz, ...(idTenant && { idTenant }) },
        }),
      ),
    );
  }
}
