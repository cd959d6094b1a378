import { effect, signal } from '@angular/core';

import { aoSair, aoVoltar } from '../../../core/navigation/ao-voltar';

const PAUSA = 15_000;

/** Repeats `atualizar` as long as `espera` holds and the page is in view. */
export function enquantoEspera(espera: () => boolean, atualizar: () => void): void {
  const aVista = signal(true);
  aoSair(() => aVista.set(false));
  aoVoltar(() => aVista.set(true));
  effect((aoMudar) => {
    if (!aVista() || !espera()) return;
    const relogio = setInterval(atualizar, PAUSA);
    aoMudar(() => clearInterval(relogio));
  });
}
