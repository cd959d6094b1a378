import { InjectionToken, inject } from '@angular/core';

import { ArmazenamentoSeguroService } from '../device/armazenamento-seguro-service';

/** Where the key of the encrypted storage lies: it outlives a log-out, which clears the data. */
export interface Cofre {
  get(): Promise<string | null>;
  set(chave: string): Promise<void>;
}

export const COFRE = new InjectionToken<Cofre>('COFRE', {
  factory: () => {
    const seguro = inject(ArmazenamentoSeguroService);
    return {
      get: () => seguro.get('local_storage', 'key'),
      set: (chave) => seguro.set('local_storage', 'key', chave),
    };
  },
});
