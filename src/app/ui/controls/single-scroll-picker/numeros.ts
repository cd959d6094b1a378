import type { ScrollPickerItem } from '#core/models/scroll-picker-item';

const listas = new Map<string, readonly ScrollPickerItem<number>[]>();

/**
 * Wheel entries for all numbers between two, with at least two digits. The same numbers always give the same
 * array: a wheel whose entries don't change then isn't drawn anew when another wheel turns.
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
