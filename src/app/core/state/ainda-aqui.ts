/*
 * While a function waits, the member may go to another page, or log out. Choose by what it does after the wait:
 *
 *     opens something, after a tap        aindaAqui, within umaVez
 *     opens something, without a tap      marcarLugar
 *     sends, stores or tells something    nestaSessao of FimDeSessao: also if the member has left the page
 *     the same, and tidies up in any case marcar of FimDeSessao
 *
 * EnvioUnico, PedidoQueRetem and ConsultaAoToque look after all this themselves.
 */

/** Where the member is. `NavegacaoService` fills this in. */
export const lugar = {
  /** The page on which the member is, or which is about to open, together with the session. */
  atual: () => '',
  /** Another value after each change of page, also when the member comes back to the same page. */
  visita: (): unknown => lugar.atual(),
  aCaminho: () => false,
};

/** Thrown when the member has gone to another page while a tap was being handled. `umaVez` catches it. */
export class ToqueDeixado extends Error {
  override readonly name = 'ToqueDeixado';
}

/**
 * Gives a function that says whether the member is still on the current page, or back on it. After a log-out it
 * says no.
 */
export function marcarLugar(): () => boolean {
  const marcado = lugar.atual();
  return () => marcado === lugar.atual();
}

/**
 * Waits for an answer within the action of a tap. If the member has gone to another page by then, the action
 * ends here without a message, even if the answer is a failure:
 *
 *     protected readonly abrir = umaVez(async () => {
 *       const fatura = await aindaAqui(dadosOuNada(this.service.obterFatura()));
 *       await this.navegacaoService.avancar('/fatura', { state: { fatura } });
 *     });
 *
 * Use it only within `umaVez`. A `catch` around it must begin with `deixarPassar`.
 */
export async function aindaAqui<T>(resposta: Promise<T>): Promise<T> {
  const aqui = marcarLugar();
  await resposta.catch(() => undefined);
  if (!aqui()) throw new ToqueDeixado();
  return resposta;
}

/**
 * Call this first in a `catch` around `aindaAqui`. If the member has left the page, they are not told of the
 * failure.
 */
export function deixarPassar(erro: unknown): void {
  if (erro instanceof ToqueDeixado) throw erro;
}
