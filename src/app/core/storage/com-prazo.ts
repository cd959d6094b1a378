export class SemResposta extends Error {}

/**
 * For operations that may never end, as those of some browsers' databases: after a while they count as failed.
 */
export function comPrazo<T>(operacao: Promise<T>, prazo = 3000): Promise<T> {
  const parado = new Promise<never>((_, reject) =>
    setTimeout(reject, prazo, new SemResposta(`sem resposta em ${prazo} ms`)),
  );
  return Promise.race([operacao, parado]);
}
