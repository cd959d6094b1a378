/** Adds the item to the list, or removes it if it is already there. */
export function alternar<T>(lista: readonly T[], item: T): T[] {
  return lista.includes(item) ? lista.filter((outro) => outro !== item) : [...lista, item];
}
