/*
 * Works in two stages: the outer call takes its services with `inject`, so it needs an injection
 * context such as a field initializer, while the function it returns can run later, on a tap.
 */
import { inject } from '@angular/core';

import { ClipboardService } from '#core/device/clipboard-service';
import { AvisoService } from '#core/overlays/aviso-service';

/** Copies a card's number, and says whether that worked. */
export function copiarNumero(): (numero: string) => Promise<void> {
  const clipboardService = inject(ClipboardService);
  const avisoService = inject(AvisoService);
  return (numero) =>
    clipboardService.copy(numero).then(
      () => avisoService.copiado('Copiado com sucesso!', 6000),
      () => avisoService.mostrar('Não foi possível copiar. Tente novamente.'),
    );
}
