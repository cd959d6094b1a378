/** One after the other under each name, also with the browser's other tabs, which share the storage. */
export function sozinho<T>(nome: string, operacao: () => Promise<T>): Promise<T> {
  const { locks } = navigator as Partial<Navigator>;
  return locks ? locks.request(nome, operacao) : operacao();
}
