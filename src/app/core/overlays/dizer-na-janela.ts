import { janelasAbertas } from './janelas';

/**
 * In ms. Screen readers read only what changes in a live region. So the region must exist for this long before
 * it gets its text.
 */
const ATE_SER_NOTADA = 100;

/**
 * While a window is open, VoiceOver ignores everything outside it, toasts too. So this puts the text into the
 * window as well, out of sight. Gives the function that removes it, or undefined if no window is open.
 */
export function dizerNaJanela(texto: string): (() => void) | undefined {
  // Leave out a window that is closing: Ionic has switched off its `pointer-events`.
  const janela = janelasAbertas().findLast(
    (uma) => !uma.matches('ion-loading') && uma.style.pointerEvents !== 'none',
  );
  if (!janela) return undefined;
  const regiao = document.createElement('p');
  regiao.className = 'ui-hidden';
  regiao.role = 'status';
  // VoiceOver reads only the element with `aria-modal`. In a modal it is in the shadow DOM, and everything that
  // is added to the modal appears inside it.
  (janela.querySelector('[aria-modal]') ?? janela).append(regiao);
  setTimeout(() => (regiao.textContent = texto), ATE_SER_NOTADA);
  return () => regiao.remove();
}
