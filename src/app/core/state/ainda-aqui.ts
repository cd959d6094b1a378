/** The navigation tells it. */
export const lugar = {
  /** The page that the member is at, or on the way to, and in which session. */
  atual: () => '',
  aCaminho: () => false,
};

/** Ends a tap that leads nowhere any more. `umaVez` takes it. */
export class ToqueDeixado extends Error {
  override readonly name = 'ToqueDeixado';
}

/** Whether the member is where they are now, or there again. */
export function marcarLugar(): () => boolean {
  const marcado = lugar.atual();
  return () => marcado === lugar.atual();
}

/**
 * What a tap waits for before it leads on. It ends without a word, also after a failure, when the member has
 * gone to another page meanwhile:
 *
 *     protected readonly abrir = umaVez(async () => {
 *       const fatura = await aindaAqui(dadosOuNada(this.service.obterFatura()));
 *       await this.navegacaoService.avancar('/fatura', { state: { fatura } });
 *     });
 *
 * Only within `umaVez`. A `catch` around it begins with `deixarPassar`.
 */
export async function aindaAqui<T>(resposta: Promise<T>): Promise<T> {
  const aqui = marcarLugar();
  await resposta.catch(() => undefined);
  if (!aqui()) throw new ToqueDeixado();
  return resposta;
}

/** First in a `catch` around `aindaAqui`: only whoever is still there hears of a failure. */
export function deixarPassar(erro: unknown): void {
  if (erro instanceof ToqueDeixado) throw erro;
}
