import { type Signal, type Type, signal } from '@angular/core';

/**
 * A block whose code loads when the page has nothing else to do. What holds its place goes in the very
 * moment in which it is drawn; `@defer` would leave a gap between the two, and the page would jump.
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
  // iPhones don't tell when they are idle.
  if ('requestIdleCallback' in globalThis) requestIdleCallback(pedir);
  else setTimeout(pedir);
  return componente.asReadonly();
}
