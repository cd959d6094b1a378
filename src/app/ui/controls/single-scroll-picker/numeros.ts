import type { ScrollPickerItem } from '#core/models/scroll-picker-item';

const listas = new Map<string, readonly ScrollPickerItem<number>[]>();

/**
 * The entries from one number to another, with two digits at least. The same numbers are the same
 * list, so that a wheel whose entries don't change has nothing to do while another one turns.
 */
export function numeros(de: number, ate: number): readonly ScrollPickerItem<number>[] {
  const chave = `${de} ${ate}`;
  let lista = listas.get(chave);
  if (!lista) {
    lista = Array.from({ length: Math.max(0, ate - de + 1) }, (_, i) => ({
      value: de + i,
      text: String(de + i).padStart(2, '0'),
    }));
    listas.set(chave, lista);
  }
  return lista;
}
