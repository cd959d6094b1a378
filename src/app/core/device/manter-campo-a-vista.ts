/** For the start of the app: the field one types into stays in view when the keyboard takes its room. */
export function manterCampoAVista(): void {
  addEventListener('resize', () => {
    const campo = document.activeElement;
    if (campo?.matches('input, textarea')) campo.scrollIntoView({ block: 'center' });
  });
}
