import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'CONTADOR_PASSOS_AUTO';

/**
 * Whether the wellness area counts steps by itself: the member's choice for this phone, at first yes.
 * It is only kept: so far the area counts them while an activity is recorded.
 */
export function contadorDePassos(): FormControl<boolean> {
  const armazenamento = inject(ArmazenamentoService);
  const controle = new FormControl(true, { nonNullable: true });
  void armazenamento.get<string>(CHAVE).then((texto) => {
    if (controle.pristine) controle.setValue(ler(texto));
    controle.valueChanges.subscribe((ligado) => void armazenamento.set(CHAVE, String(ligado)));
  });
  return controle;
}

/** JSON text; what isn't there or can't be read counts as yes. */
function ler(texto: string | null): boolean {
  try {
    return texto ? !!JSON.parse(texto) : true;
  } catch {
    return true;
  }
}
