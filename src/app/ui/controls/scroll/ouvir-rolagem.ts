/** An `ion-content`, as a template gives it with `#content`. */
export interface ConteudoQueRola {
  getScrollElement(): Promise<HTMLElement>;
}

/** Calls `aoRolar` with the scroll position in px. The returned function ends that. */
export function ouvirRolagem(
  conteudo: ConteudoQueRola | null | undefined,
  aoRolar: (posicao: number) => void,
): () => void {
  const fim = new AbortController();
  void conteudo?.getScrollElement().then((elemento) => {
    // iPhones let the content be pulled down beyond its top: the position is negative then.
    elemento.addEventListener('scroll', () => aoRolar(Math.max(elemento.scrollTop, 0)), {
      passive: true,
      signal: fim.signal,
    });
  });
  return () => fim.abort();
}
