/** The switches of a section, as a record or as its JSON text; none of what can't be read. */
export function lerChaves<T extends object>(
  chaves: string | Partial<T> | null | undefined,
): Partial<T> {
  try {
    return (typeof chaves === 'string' ? (JSON.parse(chaves) as Partial<T> | null) : chaves) ?? {};
  } catch {
    return {};
  }
}
