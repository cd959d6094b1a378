import { Service } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { Store } from '#core/state/store';

/**
 * The place last chosen for the dental provider guide: a suggestion with its `place_id`, or a point on the map.
 */
@Service()
export class GuiaOdontoEnderecoStore extends Store<{ endereco?: EnderecoGps | null }> {
  constructor() {
    super({});
  }
}
