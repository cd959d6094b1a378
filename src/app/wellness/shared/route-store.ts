import { Service } from '@angular/core';

import { Store } from '#core/state/store';

/** The wellness tab that was tapped last, such as "zad-iziro-feed-social". */
@Service()
export class RouteStore extends Store<{ rotaAtual?: string; ultimaRota?: string }> {
  constructor() {
    super({});
  }

  /** Emits also for a second tap on the same tab. */
  setRoute(rota: string): void {
    this.setState({ ultimaRota: this.getSnapshot().rotaAtual, rotaAtual: rota });
  }
}
