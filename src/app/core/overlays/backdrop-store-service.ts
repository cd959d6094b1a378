import { Service } from '@angular/core';

import { Store } from '#core/state/store';

export interface BackdropState {
  /** Dims every `appBackdrop="backdrop"`. */
  showAllBackdrop: boolean;
  /** Dims the tab bars. */
  showTabMenuBackdrop: boolean;
  /** The counts of taps only grow, so that each tap is a change. */
  numeroClickBackdrop: number;
  numeroClickTabMenuBackdrop: number;
}

@Service()
export class BackdropStoreService extends Store<BackdropState> {
  constructor() {
    super({
      showAllBackdrop: false,
      showTabMenuBackdrop: false,
      numeroClickBackdrop: 0,
      numeroClickTabMenuBackdrop: 0,
    });
  }
}
