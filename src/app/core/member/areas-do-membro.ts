import { type Signal, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ehSeguradora } from '#core/config/environment';
import { ConfigStore } from '#core/settings/config-store';
import { AreasAppStoreService } from './areas-app-store-service';

/**
 * The member's products, for pages other than the home. One that is the first to open, after a reload
 * for example, asks for them; one that shares the screen with the home leaves that to it.
 */
export function areasDoMembro(pedir = () => true): Signal<number[] | undefined> {
  const store = inject(AreasAppStoreService);
  const areas = toSignal(store.select('areas'));
  const plataformas = toSignal(inject(ConfigStore).select('plataformas'));
  effect(() => {
    // Insurers' products are asked for by the platform tabs.
    const pronto = !ehSeguradora() || !!plataformas()?.length;
    if (pronto && !areas() && pedir()) untracked(() => void store.garantirAreas());
  });
  return areas;
}
