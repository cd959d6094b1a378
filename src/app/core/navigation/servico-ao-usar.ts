import { Injector, type Type, inject } from '@angular/core';

/**
 * A service whose code is loaded when it is first used. In a browser loading may fail, for example without a
 * network. The next use then tries again.
 */
export function servicoAoUsar<T>(carregar: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await carregar());
}
