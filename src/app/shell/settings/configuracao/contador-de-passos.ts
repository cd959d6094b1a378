import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

const CHAVE = 'CONTADOR_PASSOS_AUTO';

/**
 * The switch for automatic step counting in the wellness area. It is stored on this phone, and on at first.
 * Nothing else reads it yet: the wellness area only counts steps while an activity is recorded.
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

/** Reads the stored JSON text. A missing or unreadable value means "on". */
function ler(texto: string | null): boolean {
  try {
    return texto ? !!JSON.parse(texto) : true;
  } catch {
    return true;
  }
}
