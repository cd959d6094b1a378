/** Reads JSON text from local storage. Gives null when storage is blocked or the text is damaged. */
export function lerLocal<T>(key: string): T | null {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null') as T | null;
  } catch {
    return null;
  }
}

/** Reads a stored record that is merged over the defaults. Anything but a record gives an empty one. */
export function lerRegistroLocal<T extends object>(key: string): Partial<T> {
  const valor = lerLocal<Partial<T>>(key);
  return valor && typeof valor === 'object' && !Array.isArray(valor) ? valor : {};
}

/** Reads a stored list, without its empty entries. Gives null for anything but a list. */
export function lerListaLocal<T>(key: string): T[] | null {
  const valor = lerLocal<(T | null)[]>(key);
  return Array.isArray(valor) ? valor.filter((item) => item !== null) : null;
}

/**
 * Says whether the value was stored. Stored values outlive an update of the app: whoever changes the form of a
 * record must give it a new key, or the new version reads the old form.
 */
export function gravarLocal(key: string, value: unknown): boolean {
  try {
    localStorage.setItem(key, JSON.stringify(value));
    return true;
  } catch (error) {
    console.warn('Armazenamento local indisponível:', error);
    return false;
  }
}

/** Empties local storage, but for the given keys. */
export function limparLocal(manter: readonly string[]): void {
  try {
    // Remove the entries one by one instead of clearing and writing back: full storage would refuse to write.
    for (const chave of Object.keys(localStorage)) {
      if (!manter.includes(chave)) localStorage.removeItem(chave);
    }
  } catch (error) {
    console.warn('Armazenamento local indisponível:', error);
  }
}
