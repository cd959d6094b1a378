/**
 * For the start of the app: the field one types into stays in view when the keyboard takes its room, and a
 * search shows what it has found.
 */
export function manterCampoAVista(): void {
  let altura = innerHeight;
  addEventListener('resize', () => {
    const encolheu = innerHeight < altura;
    altura = innerHeight;
    const campo = document.activeElement;
    // Android leaves the focus in the field when the member closes the keyboard: the page stays where it is.
    if (!encolheu || !campo?.matches('input, textarea')) return;
    campo.scrollIntoView({ block: ehBusca(campo) ? 'start' : 'center' });
  });
  // In the capture phase: search fields stop this event on its way up.
  addEventListener('keyup', fecharTeclado, { capture: true });
}

/** The search key of an on-screen keyboard closes the keyboard, which lies over the results. */
function fecharTeclado({ key, target }: KeyboardEvent): void {
  if (key === 'Enter' && ehBusca(target) && matchMedia('(pointer: coarse)').matches) target.blur();
}

function ehBusca(alvo: EventTarget | null): alvo is HTMLInputElement {
  return alvo instanceof HTMLInputElement && alvo.enterKeyHint === 'search';
}
