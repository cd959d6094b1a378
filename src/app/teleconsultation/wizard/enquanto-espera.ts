import { effect } from '@angular/core';

import { estaAVista } from '#core/navigation/ao-voltar';

const PAUSA = 15_000;

/** Repeats `atualizar` as long as `espera` holds and the page is in view. */
export function enquantoEspera(espera: () => boolean, atualizar: () => void): void {
  const aVista = estaAVista();
  effect((aoMudar) => {
    if (!espera()) return;
    // Asked each time: no effect runs on a page that another covers.
    const relogio = setInterval(() => aVista() && atualizar(), PAUSA);
    aoMudar(() => clearInterval(relogio));
  });
}
