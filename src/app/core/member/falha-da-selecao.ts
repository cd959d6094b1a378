import { Service, signal } from '@angular/core';

/** Why nobody is selected in a cooperative: what waits for the selected person waits in vain. */
@Service()
export class FalhaDaSelecao {
  /** The member has no plan here. */
  readonly semPlano = signal(false);
  /** Loads plans and family again, where that has failed. Nothing while all is well. */
  readonly tentar = signal<(() => unknown) | undefined>(undefined);
}
