/** What lies as JSON text in plain local storage; blocked storage or damaged text counts as nothing. */
export function lerLocal<T>(key: string): T | null {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null') as T | null;
  } catch {
    return null;
  }
}

/** A stored record, to be laid over the defaults: anything else counts as an empty one. */
export function lerRegistroLocal<T extends object>(key: string): Partial<T> {
  const valor = lerLocal<Partial<T>>(key);
  return valor && typeof valor === 'object' && !Array.isArray(valor) ? valor : {};
}

/** A stored list, without gaps; null for anything else. */
export function lerListaLocal<T>(key: string): T[] | null {
  const valor = lerLocal<(T | null)[]>(key);
  return Array.isArray(valor) ? valor.filter((item) => item !== null) : null;
}

/** Says whether the value was kept. */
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
    // Nothing is written: full storage refuses that.
    for (const chave of Object.keys(localStorage)) {
      if (!manter.includes(chave)) localStorage.removeItem(chave);
    }
  } catch (error) {
    console.warn('Armazenamento local indisponível:', error);
  }
}
