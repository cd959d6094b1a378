import { type Signal, computed } from '@angular/core';

import { avisoDeEnvio } from '../../core/http/envio-unico';

/** For the header of a page that sets a password: whoever leaves meanwhile learns which one may hold. */
export function senhaACaminho(enviando: Signal<boolean>) {
  const avisoAoSair = computed(() =>
    enviando() ? avisoDeEnvio('Depois, entre com a nova senha') : undefined,
  );
  return { avisoAoSair };
}
