/** What `#content` on an `ion-content` gives. */
export interface ConteudoQueRola {
  getScrollElement(): Promise<HTMLElement>;
}

/** Calls back with the position, in px, until the returned function ends it. */
export function ouvirRolagem(
  conteudo: ConteudoQueRola | null | undefined,
  aoRolar: (posicao: number) => void,
): () => void {
  const fim = new AbortController();
  void conteudo?.getScrollElement().then((elemento) => {
    // Beyond the top the content springs back.
    elemento.addEventListener('scroll', () => aoRolar(Math.max(elemento.scrollTop, 0)), {
      passive: true,
      signal: fim.signal,
    });
  });
  return () => fim.abort();
}
