import { Service } from '@angular/core';

import { FiltroBaseStoreService } from './filtro-base-store-service';

/** The history of use keeps a filter of its own. */
@Service()
export class RelatorioHistoricoUtilizacaoFiltroStoreService extends FiltroBaseStoreService {}
