import { type Signal, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreasAppStoreService } from './areas-app-store-service';

/**
 * The areas of the member's products, for pages other than the home. If such a page is the first to open, for
 * example after a reload, it loads them. While the home is on screen too, `pedir` leaves that to the home.
 */
export function areasDoMembro(pedir = () => true): Signal<number[] | undefined> {
  const store = inject(AreasAppStoreService);
  const areas = toSignal(store.select('areas'));
  effect(() => {
    if (!areas() && pedir()) untracked(() => void store.garantirAreas());
  });
  return areas;
}
