import { Service, signal } from '@angular/core';

/**
 * Nobody is selected in a cooperative, because the plans or the family could not be loaded: what waits
 * for the selected person waits in vain.
 */
@Service()
export class FalhaDaSelecao {
  /** Loads plans and family again. Nothing while all is well. */
  readonly tentar = signal<(() => unknown) | undefined>(undefined);
}
