export class SemResposta extends Error {}

/** For what may hang for ever, as some browsers' databases do: after a while it counts as failed. */
export function comPrazo<T>(operacao: Promise<T>, prazo = 3000): Promise<T> {
  const parado = new Promise<never>((_, reject) =>
    setTimeout(reject, prazo, new SemResposta(`sem resposta em ${prazo} ms`)),
  );
  return Promise.race([operacao, parado]);
}
