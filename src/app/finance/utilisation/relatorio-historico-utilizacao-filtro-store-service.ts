import { Service } from '@angular/core';

import { FiltroBaseStoreService } from './filtro-base-store-service';

/** The same for the history of use alone. */
@Service()
export class RelatorioHistoricoUtilizacaoFiltroStoreService extends FiltroBaseStoreService {}
