import { DestroyRef, type WritableSignal, effect, inject, signal } from '@angular/core';

import { CapturaDeTelaService } from '#core/device/captura-de-tela-service';

/**
 * Screenshots are blocked from the app's start. A page that calls this allows them while `capturaPermitida` is
 * true and the page is on screen. The page sets the returned signal to false when it leaves the screen.
 */
export function protegerTela(capturaPermitida = () => false): WritableSignal<boolean> {
  const captura = inject(CapturaDeTelaService);
  const naTela = signal(true);
  effect(() => void (naTela() && capturaPermitida() ? captura.permitir() : captura.bloquear()));
  inject(DestroyRef).onDestroy(() => void captura.bloquear());
  return naTela;
}
