import { janelasAbertas } from './janelas';

/** A region speaks of what changes in it, not of what it brings along. In ms. */
const ATE_SER_NOTADA = 100;

/**
 * With a window open, VoiceOver leaves out all that lies outside of it, notices too: the words then also
 * stand inside, unseen. Gives what takes them away, or nothing without a window.
 */
export function dizerNaJanela(texto: string): (() => void) | undefined {
  // Ionic takes the taps from a window that is closing.
  const janela = janelasAbertas().findLast(
    (uma) => !uma.matches('ion-loading') && uma.style.pointerEvents !== 'none',
  );
  if (!janela) return undefined;
  const regiao = document.createElement('p');
  regiao.className = 'ui-hidden';
  regiao.role = 'status';
  // What holds a modal's content lies in its shadow, which takes in whatever the modal holds.
  (janela.querySelector('[aria-modal]') ?? janela).append(regiao);
  setTimeout(() => (regiao.textContent = texto), ATE_SER_NOTADA);
  return () => regiao.remove();
}
