import { type Signal, computed } from '@angular/core';

/** For the header of a page that sets a password: whoever leaves meanwhile learns which one may hold. */
export function senhaACaminho(enviando: Signal<boolean>) {
  const avisoAoSair = computed(() =>
    enviando()
      ? 'A nova senha já está a caminho, e pode valer mesmo que você saia. Depois, tente entrar com ela.'
      : undefined,
  );
  return { avisoAoSair };
}
