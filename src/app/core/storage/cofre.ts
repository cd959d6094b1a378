import { InjectionToken } from '@angular/core';
import { createStore, get, set } from 'idb-keyval';

/** Where the key of the encrypted storage lies: it outlives a log-out, which clears the data. */
export interface Cofre {
  get(): Promise<string | null>;
  set(chave: string): Promise<void>;
}

export const COFRE = new InjectionToken<Cofre>('COFRE', {
  factory: () => {
    const banco = createStore('__orbelcofre', 'valores');
    return {
      get: async () => (await get<string>('chave', banco)) ?? null,
      set: (chave) => set('chave', chave, banco),
    };
  },
});
