/** In ms. Some browsers keep a page that the member has left, and with it its locks. */
const ESPERA = 3000;

/** For browsers without the Web Locks API. There the order holds only within this tab. */
const filas = new Map<string, Promise<unknown>>();

/**
 * Runs operations with the same name one after the other, also across the browser's tabs, which share the
 * storage. An operation that makes the others wait for too long loses its lock.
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
    // An operation that has begun runs to its end, even if another tab has taken its lock.
    return resultado ?? locks.request(nome, { steal: true }, operar);
  }
}
