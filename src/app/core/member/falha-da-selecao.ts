import { Service, signal } from '@angular/core';

/**
 * Why nobody is selected in a cooperative's app. Pages that need the selected person can't load anything then.
 */
@Service()
export class FalhaDaSelecao {
  /** The member has no plan here. */
  readonly semPlano = signal(false);
  /** Loads the plans and the family again. Only set when that has failed. */
  readonly tentar = signal<(() => unknown) | undefined>(undefined);
}
