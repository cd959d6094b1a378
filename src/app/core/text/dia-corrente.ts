import { Service, computed, signal } from '@angular/core';

import { hoje } from './dia';

const UM_MINUTO = 60_000;

/**
 * Today's date as a signal. On a page that stays open over midnight, the days that can be chosen change with
 * it.
 */
@Service()
export class DiaCorrente {
  private readonly dia = signal(hoje());
  private readonly instante = signal(Date.now());
  readonly hoje = this.dia.asReadonly();
  readonly ano = computed(() => Number(this.dia().slice(0, 4)));
  /** In ms since 1970, updated each minute. For what is possible only until a certain time. */
  readonly agora = this.instante.asReadonly();

  constructor() {
    const acertar = () => {
      this.dia.set(hoje());
      this.instante.set(Date.now());
    };
    setInterval(acertar, UM_MINUTO);
    // Phones stop the timers of an app in the background. Update when the app is visible again.
    document.addEventListener('visibilitychange', acertar);
  }
}
