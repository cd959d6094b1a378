import { computed, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { GadgetsService } from './gadgets-service';
import { GadgetsStore } from './gadgets-store';

/** The data sources, for a page that shows them. They load when the page opens. */
export class ListaDeServicos {
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly estado = toSignal(inject(GadgetsStore).state, { requireSync: true });

  readonly servicos = computed(() => this.estado().servicos);
  readonly servicoApple = computed(() => this.estado().servicoApple);
  readonly carga = resource({
    loader: async () => {
      if (await this.gadgetsService.atualizarListaDeServicosEConexoes()) return true;
      throw new Error('As integrações não foram carregadas.');
    },
  });

  /** Reads past the cache: the member may have changed the connection on the partner's page. */
  atualizar(): void {
    this.bemEstarApi.esquecerLeituras();
    this.carga.reload();
  }
}
