/**
 * The events of Ionic when a page or modal is about to open. They don't bubble, but the window sees them in the
 * capture phase.
 */
export const CHEGADAS = ['ionViewWillEnter', 'ionModalWillPresent'];

/** Calls `tirar`, which removes a notice, at the next of these events. */
export function tirarEm(eventos: readonly string[], tirar: () => void): void {
  for (const evento of eventos) addEventListener(evento, tirar, { capture: true, once: true });
}

/**
 * Calls `tirar` when the next tap opens a page or modal. It may be the very one that the notice said could not
 * be opened.
 */
export function tirarAoSeguir(tirar: () => void): void {
  tirarEm(['click'], () => tirarEm(CHEGADAS, tirar));
}
