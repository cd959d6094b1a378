import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { Atividade } from './modelos';

export interface BemEstarState {
  /** Set when something was saved that other pages show: they load again. */
  lastUpdatedDate: Date | null;
  ultimaAtividadeAtualizada: Atividade | null;
  ultimaAtividadeRemovida: Atividade | null;
}

/** Tells the wellness pages what has changed on another one. */
@Service()
export class BemEstarStore extends Store<BemEstarState> {
  constructor() {
    super({
      lastUpdatedDate: null,
      ultimaAtividadeAtualizada: null,
      ultimaAtividadeRemovida: null,
    });
  }
}
