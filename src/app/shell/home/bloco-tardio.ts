import { type Signal, type Type, signal } from '@angular/core';

/**
 * Loads the code of a block when the browser is idle. The block replaces its placeholder in the same rendering
 * step. `@defer` would leave a gap between the two, and the page would jump.
 */
export function blocoTardio(
  carregar: () => Promise<Type<unknown>>,
): Signal<Type<unknown> | undefined> {
  const componente = signal<Type<unknown> | undefined>(undefined);
  const pedir = () =>
    void carregar().then(
      (bloco) => componente.set(bloco),
      (erro: unknown) => console.warn(erro),
    );
  // iPhones don't have `requestIdleCallback`.
  if ('requestIdleCallback' in globalThis) requestIdleCallback(pedir);
  else setTimeout(pedir);
  return componente.asReadonly();
}
