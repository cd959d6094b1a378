import { type Signal, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreasAppStoreService } from './areas-app-store-service';

/**
 * The member's products, for pages other than the home. One that is the first to open, after a reload
 * for example, asks for them; one that shares the screen with the home leaves that to it.
 */
export function areasDoMembro(pedir = () => true): Signal<number[] | undefined> {
  const store = inject(AreasAppStoreService);
  const areas = toSignal(store.select('areas'));
  effect(() => {
    if (!areas() && pedir()) untracked(() => void store.garantirAreas());
  });
  return areas;
}
