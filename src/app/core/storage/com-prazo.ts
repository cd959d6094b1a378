export class SemResposta extends Error {}

/**
 * For operations that may never end, as those of some browsers' databases: after `prazo` ms they count as failed.
 * The operation itself goes on. How to limit a request is described in core/http/dados-da-resposta.ts.
 */
export function comPrazo<T>(operacao: Promise<T>, prazo = 3000): Promise<T> {
  const parado = new Promise<never>((_, reject) =>
    setTimeout(reject, prazo, new SemResposta(`sem resposta em ${prazo} ms`)),
  );
  return Promise.race([operacao, parado]);
}
