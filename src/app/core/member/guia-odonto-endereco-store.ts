import { Service } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Store } from '#core/state/store';

/** The place last picked for the dental guide: a suggestion with its `place_id`, or a point. */
@Service()
export class GuiaOdontoEnderecoStore extends Store<{ endereco?: EnderecoGps | null }> {
  constructor() {
    super({});
  }
}
