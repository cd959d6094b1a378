const PRAZO = 3000;

/** Some browsers leave a database hanging for ever: after a while it counts as failed. */
export function comPrazo<T>(operacao: Promise<T>): Promise<T> {
  const parado = new Promise<never>((_, reject) =>
    setTimeout(reject, PRAZO, new Error('o banco de dados não respondeu')),
  );
  return Promise.race([operacao, parado]);
}
