import { Service, computed, signal } from '@angular/core';

import { hoje } from './dia';

const UM_MINUTO = 60_000;

/** Today, also for a page that stays open over midnight: what may be chosen on it follows the day. */
@Service()
export class DiaCorrente {
  private readonly dia = signal(hoje());
  private readonly instante = signal(Date.now());
  readonly hoje = this.dia.asReadonly();
  readonly ano = computed(() => Number(this.dia().slice(0, 4)));
  /** In ms since 1970, anew each minute: for what is possible only until its hour. */
  readonly agora = this.instante.asReadonly();

  constructor() {
    const acertar = () => {
      this.dia.set(hoje());
      this.instante.set(Date.now());
    };
    setInterval(acertar, UM_MINUTO);
    // Phones stop the clocks of an app that nobody sees.
    document.addEventListener('visibilitychange', acertar);
  }
}
