import { DestroyRef, type WritableSignal, effect, inject, signal } from '@angular/core';

import { CapturaDeTelaService } from '#core/device/captura-de-tela-service';

/** Keeps screenshots from a page. The page says by the signal whether it is on screen. */
export function protegerTela(capturaPermitida = () => false): WritableSignal<boolean> {
  const captura = inject(CapturaDeTelaService);
  const naTela = signal(true);
  effect(() => void (naTela() && !capturaPermitida() ? captura.bloquear() : captura.permitir()));
  inject(DestroyRef).onDestroy(() => void captura.permitir());
  return naTela;
}
