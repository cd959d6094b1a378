import { Service, signal } from '@angular/core';

import { hoje } from './dia';

const UM_MINUTO = 60_000;

/** Today, also for a page that stays open over midnight: what may be chosen on it follows the day. */
@Service()
export class DiaCorrente {
  private readonly dia = signal(hoje());
  readonly hoje = this.dia.asReadonly();

  constructor() {
    const acertar = () => this.dia.set(hoje());
    setInterval(acertar, UM_MINUTO);
    // Phones stop the clocks of an app that nobody sees.
    document.addEventListener('visibilitychange', acertar);
  }
}
