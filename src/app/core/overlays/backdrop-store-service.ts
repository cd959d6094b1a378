import { Service } from '@angular/core';

import { Store } from '#core/state/store';

export interface BackdropState {
  /** Dims every element with `appBackdrop="backdrop"`. */
  showAllBackdrop: boolean;
  /** Dims the tab bars. */
  showTabMenuBackdrop: boolean;
  /** The numbers of taps on the dimmed areas. They only grow, so that each tap changes the state. */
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
