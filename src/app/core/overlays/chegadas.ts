/** What opens over a page or in its place. These events don't bubble, but are seen on their way down. */
export const CHEGADAS = ['ionViewWillEnter', 'ionModalWillPresent'];

/** Takes a notice away at the next of these events on the window. */
export function tirarEm(eventos: readonly string[], tirar: () => void): void {
  for (const evento of eventos) addEventListener(evento, tirar, { capture: true, once: true });
}

/** What the next tap opens may be just what could not be opened before: the notice is no news there. */
export function tirarAoSeguir(tirar: () => void): void {
  tirarEm(['click'], () => tirarEm(CHEGADAS, tirar));
}
