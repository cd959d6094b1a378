import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { FiltroGuiaOdonto } from './guia-odonto-models';

/** The search that the dental guide's forms hand to its results. */
@Service()
export class BuscaPrestadoresStore extends Store<{ filtro?: FiltroGuiaOdonto }> {
  constructor() {
    super({});
  }
}
