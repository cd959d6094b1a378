export class SemResposta extends Error {}

const ETAPAS = 4;

/**
 * For operations that may never end, as those of some browsers' databases: after `prazo` ms they count as failed.
 * The operation itself goes on. How to limit a request is described in core/http/dados-da-resposta.ts.
 *
 * The time is counted in stages. If the page itself has been busy for seconds, the answer may already be there,
 * and is read between two stages.
 */
export function comPrazo<T>(operacao: Promise<T>, prazo = 3000): Promise<T> {
  const parado = new Promise<never>((_, reject) => {
    const contar = (etapas: number): unknown =>
      etapas
        ? setTimeout(contar, prazo / ETAPAS, etapas - 1)
        : reject(new SemResposta(`sem resposta em ${prazo} ms`));
    contar(ETAPAS);
  });
  return Promise.race([operacao, parado]);
}
