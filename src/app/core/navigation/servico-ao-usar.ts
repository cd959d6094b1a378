import { Injector, type Type, inject } from '@angular/core';

/**
 * A service whose code loads with its first use. In a browser it may not come, without a network for
 * example: the next use asks for it again.
 */
export function servicoAoUsar<T>(carregar: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await carregar());
}
