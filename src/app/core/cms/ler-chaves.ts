/**
 * Reads the switches of a section, which come as a record or as its JSON text. Empty when that can't be read.
 */
export function lerChaves<T extends object>(
  chaves: string | Partial<T> | null | undefined,
): Partial<T> {
  try {
    return (typeof chaves === 'string' ? (JSON.parse(chaves) as Partial<T> | null) : chaves) ?? {};
  } catch {
    return {};
  }
}
