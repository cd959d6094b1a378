import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { PepSinistroKovat } from './sinistro';

/** Carries the answer about politically exposed persons from its pages back to the notice. */
@Service()
export class SinistroKovatVidaPepStore extends Store<{ pep: PepSinistroKovat | null }> {
  constructor() {
    super({ pep: null });
  }
}
