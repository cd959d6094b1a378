import { DestroyRef, type WritableSignal, effect, inject, signal } from '@angular/core';

import { CapturaDeTelaService } from '#core/device/captura-de-tela-service';

/**
 * Screenshots of a page are allowed only where `capturaPermitida` says so, and only while it is on screen,
 * which the page says by the signal: all other pages stay blocked, as they are from the start.
 */
export function protegerTela(capturaPermitida = () => false): WritableSignal<boolean> {
  const captura = inject(CapturaDeTelaService);
  const naTela = signal(true);
  effect(() => void (naTela() && capturaPermitida() ? captura.permitir() : captura.bloquear()));
  inject(DestroyRef).onDestroy(() => void captura.bloquear());
  return naTela;
}
