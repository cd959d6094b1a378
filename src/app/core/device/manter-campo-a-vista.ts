/**
 * Call this at the start of the app. When the on-screen keyboard takes up room, the focused field is scrolled
 * back into view. After a search, the keyboard closes, so that the results can be seen.
 */
export function manterCampoAVista(): void {
  let altura = innerHeight;
  addEventListener('resize', () => {
    const encolheu = innerHeight < altura;
    altura = innerHeight;
    const campo = document.activeElement;
    // Scroll only when the window gets smaller: when the member closes the keyboard, Android leaves the focus
    // in the field, and the page must not move.
    if (!encolheu || !campo?.matches('input, textarea')) return;
    campo.scrollIntoView({ block: ehBusca(campo) ? 'start' : 'center' });
  });
  // In the capture phase: search fields stop this event on its way up.
  addEventListener('keyup', fecharTeclado, { capture: true });
}

/** Closes the on-screen keyboard when the member presses its search key: it covers the results. */
function fecharTeclado({ key, target }: KeyboardEvent): void {
  if (key === 'Enter' && ehBusca(target) && matchMedia('(pointer: coarse)').matches) target.blur();
}

function ehBusca(alvo: EventTarget | null): alvo is HTMLInputElement {
  return alvo instanceof HTMLInputElement && alvo.enterKeyHint === 'search';
}
