/** In ms. Some browsers let a page that was left, and that they keep, hold on to its locks for ever. */
const ESPERA = 3000;

/** Where the browser has no locks, there are no other tabs to mind either. */
const filas = new Map<string, Promise<unknown>>();

/**
 * One after the other under each name, also with the browser's other tabs, which share the storage. Whoever keeps
 * the others waiting for too long loses the turn.
 */
export async function sozinho<T>(nome: string, operacao: () => Promise<T>): Promise<T> {
  const { locks } = navigator as Partial<Navigator>;
  if (!locks) {
    const vez = (filas.get(nome) ?? Promise.resolve()).then(operacao, operacao);
    filas.set(nome, vez);
    return vez;
  }
  const espera = new AbortController();
  setTimeout(() => espera.abort(), ESPERA);
  let resultado: Promise<T> | undefined;
  const operar = () => (resultado = operacao());
  try {
    return await locks.request(nome, { signal: espera.signal }, operar);
  } catch {
    // Begun, it comes to its own end, also when another tab has taken the turn.
    return resultado ?? locks.request(nome, { steal: true }, operar);
  }
}
