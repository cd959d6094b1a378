import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { ValoresDoCorpo } from './detalhes-body-service';

/** The body values that were last read from the phone's health data. */
@Service()
export class DetalhesBodyStoreService extends Store<ValoresDoCorpo> {
  constructor() {
    super({});
  }
}
