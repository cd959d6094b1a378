/** Where the browser has no locks, there are no other tabs to mind either. */
const filas = new Map<string, Promise<unknown>>();

/** One after the other under each name, also with the browser's other tabs, which share the storage. */
export function sozinho<T>(nome: string, operacao: () => Promise<T>): Promise<T> {
  const { locks } = navigator as Partial<Navigator>;
  if (locks) return locks.request(nome, operacao);
  const vez = (filas.get(nome) ?? Promise.resolve()).then(operacao, operacao);
  filas.set(nome, vez);
  return vez;
}
